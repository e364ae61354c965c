#!/usr/bin/env python3
"""Fails when a file of the game includes one from a higher floor. ARCHITECTURE.md tells the floors."""
import pathlib, re, sys

FLOORS = ("services", "kits", "game", "screens")
KITS = ("ui/", "flight/pad/", "scenery/models/")
# All that the game may know of the editor.
DOORS = {"editor/projects/Project.h", "editor/graph/model/LogicEditorManager.h", "editor/graph/model/LogicHelper.h",
         "editor/graph/model/LogicEditorNationConfig.h", "editor/graph/model/EntityRegistry.h"}


def floor(path):
    if "/screens/" in path or path.startswith("editor/"):
        return 3
    if "/services/" in path:
        return 0
    return 1 if path.startswith(KITS) and not path.startswith("ui/game/") else 2


src = pathlib.Path(__file__).resolve().parent.parent / "src"
faults = 0
for file in sorted(src.glob("*/**/*.[hc]*")):
    name = file.relative_to(src).as_posix()
    for header in re.findall(r'^#include "(.+)"', file.read_text(), re.MULTILINE):
        needed = 2 if header in DOORS else floor(header)
        if (src / header).exists() and needed > floor(name):
            print(f"{name} ({FLOORS[floor(name)]}) includes {header} ({FLOORS[needed]})")
            faults += 1
sys.exit(faults > 0)
