#!/usr/bin/env python3
"""Fails when a file of the game includes one from a higher floor, or when a spare part lies among those in use, or the
other way round. ARCHITECTURE.md tells the floors."""
import collections, pathlib, re, sys

FLOORS = ("services", "kits", "game", "screens")
KITS = ("ui/", "flight/pad/", "scenery/models/")
# All that the game may know of the editor.
DOORS = {"editor/projects/Project.h", "editor/graph/model/LogicEditorManager.h", "editor/graph/model/LogicHelper.h",
         "editor/graph/model/LogicEditorNationConfig.h", "editor/graph/model/EntityRegistry.h"}
REGISTERS_ITSELF = re.compile(r"Registered = \(engine::Templates::Register")  # it is found by name


def floor(path):
    if "/screens/" in path or path.startswith("editor/"):
        return 3
    if "/services/" in path:
        return 0
    return 1 if path.startswith(KITS) and not path.startswith("ui/game/") else 2


def part(path):  # a class: its header and its code
    return path.rsplit(".", 1)[0]


root = pathlib.Path(__file__).resolve().parent.parent
faults = []
users = collections.defaultdict(set)
found_by_name = set()
for folder in ("src", "tools", "benchmarks"):
    for file in sorted((root / folder).glob("**/*.[hc]*")):
        name = file.relative_to(root).as_posix().removeprefix("src/")
        text = file.read_text()
        if REGISTERS_ITSELF.search(text):
            found_by_name.add(part(name))
        headers = re.findall(r'^#include "(.+)"', text, re.MULTILINE)
        owner = part(name)
        if headers and not file.with_suffix(".h").exists() and headers[0].startswith(name.rsplit("/", 1)[0] + "/"):
            owner = part(headers[0])  # the code of some classes fills several files
        for header in headers:
            if not (root / "src" / header).exists():
                continue
            if part(header) != owner:
                users[part(header)].add(owner)
            if folder == "src" and "/" in name and (2 if header in DOORS else floor(header)) > floor(name):
                faults.append(f"{name} ({FLOORS[floor(name)]}) includes {header} ({FLOORS[floor(header)]})")

for header in sorted((root / "src").glob("*/**/*.h")):
    name = part(header.relative_to(root / "src").as_posix())
    used_by = [user for user in users[name] if "/spare/" not in user]
    if name.startswith("platform/"):
        continue
    if "/spare/" in name and used_by:
        faults.append(f"{name} is in use by {used_by[0]}: move it out of spare/")
    if "/spare/" not in name and not used_by and name not in found_by_name:
        faults.append(f"{name} is used by nothing: move it into a folder spare/ beside it")

print("\n".join(faults), end="\n" if faults else "")
sys.exit(bool(faults))
