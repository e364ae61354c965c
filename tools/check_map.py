#!/usr/bin/env python3
"""Fails when a text for developers names, in backticks, what neither the code nor the data has (any more)."""
import pathlib, re, subprocess, sys

root = pathlib.Path(__file__).resolve().parent.parent
files = subprocess.run(["git", "ls-files"], cwd=root, capture_output=True, text=True, check=True).stdout.split("\n")
words = set(re.findall(r"\w+", " ".join(files)))
for name in files:
    if name.endswith((".h", ".cpp", ".py", ".json", ".txt", ".glsl")) or "." not in name:
        if (root / name).is_file():
            words.update(re.findall(r"\w+", (root / name).read_text(errors="ignore")))

faults = 0
for text in ("ARCHITECTURE.md", "CONTRIBUTING.md"):
    for quoted in re.findall(r"`([^`\n]+)`", (root / text).read_text()):
        for word in set(re.findall(r"[A-Za-z]\w{2,}", quoted)) - words:
            print(f"{text}: `{quoted}`: there is no {word}")
            faults += 1
sys.exit(faults > 0)
