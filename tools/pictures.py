#!/usr/bin/env python3
"""Turns the vector pictures below assets/vector into the textures of the game, in build/assets.

Icons go into two textures, so that the interface is drawn with few changes of state: white ones into icons, and those
with colours into icons_coloured. The .json file beside each says where its icons are: [left, top, side] in pixels. All
else becomes a texture of its own. Only what changed is converted.
"""
import json
import re
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

PROJECT = Path(__file__).resolve().parent.parent
SOURCE = PROJECT / "assets/vector"
TARGET = PROJECT / "build/assets"

# Folder or file below assets/vector, the texture's path, its height in pixels. "{}" is the rest of the source's path.
SINGLE = [
    ("heads/", "Heads/{}", 600),
    ("flags/", "LanguageFlags/UI_languages_flags_{}", 96),
    ("icons/sheets/fleets_", "sheets/fleets_{}", 288),
    ("icons/sheets/", "sheets/{}", 192),
    ("icons/hud/crosshair", "hud/crosshair{}", 384),
    ("icons/hud/joystick_", "hud/joystick_{}", 384),
    ("logo_white", "logo_white{}", 224),
    ("logo", "logo{}", 304),
    ("app_", "app_{}", 432),
    ("app", "app{}", 512),
]
ICONS = "icons/"
COLOURED_ICONS = ("icons/IconAtlas/eWare/", "icons/eMissile/", "icons/Planets/", "icons/ship_state/")
FINE_ICONS = ("icons/IconAtlas/eWare/", "icons/eMissile/", "icons/Planets/")  # drawn larger, with more detail
ICON_SIZE, FINE_ICON_SIZE = 96, 144
ATLAS_WIDTH = 2048
MARGIN = 8  # clear pixels around an icon: smaller mip maps must not show its neighbours


def run_converter(arguments, text=None):
    subprocess.run(["rsvg-convert", *map(str, arguments)], input=text, text=True, check=True)


def single_texture(name):
    for start, path, height in SINGLE:
        if name.startswith(start):
            return TARGET / (path.format(name[len(start):]) + ".png"), height
    return None


def is_newer(target, sources):
    """A change of this program counts, too."""
    changed = max(file.stat().st_mtime for file in [*sources, Path(__file__)])
    return target.exists() and target.stat().st_mtime >= changed


def convert_single(source, target, height):
    if is_newer(target, [source]):
        return
    target.parent.mkdir(parents=True, exist_ok=True)
    run_converter(["-h", height, source, "-o", target])


def convert_icons(sheet, icons):
    """Sets these icons row by row into one drawing, and converts that."""
    folders = {icon.parent for icon in icons.values()}  # these change when an icon is added, renamed or removed
    if is_newer(TARGET / f"{sheet}.png", [*icons.values(), *folders]):
        return
    places, parts = {}, []
    left = top = 0
    row_size = 0
    for name, source in sorted(icons.items(), key=lambda icon: (not icon[0].startswith(FINE_ICONS), icon[0])):
        size = FINE_ICON_SIZE if name.startswith(FINE_ICONS) else ICON_SIZE
        if left + size + 2 * MARGIN > ATLAS_WIDTH or size != row_size:
            left, top = 0, top + (row_size + 2 * MARGIN if row_size else 0)
            row_size = size
        x, y = left + MARGIN, top + MARGIN
        places[name[len(ICONS):]] = [x, y, size]
        drawing = re.sub(r'(<svg[^>]*?) width="[^"]*" height="[^"]*"',
                         rf'\1 x="{x}" y="{y}" width="{size}" height="{size}"', source.read_text("utf-8"), count=1)
        parts.append(drawing)
        left += size + 2 * MARGIN
    height = top + row_size + 2 * MARGIN
    whole = f'<svg xmlns="http://www.w3.org/2000/svg" width="{ATLAS_WIDTH}" height="{height}">{"".join(parts)}</svg>'
    run_converter(["--unlimited", "-o", TARGET / f"{sheet}.png"], whole)
    entries = ",\n".join(f"{json.dumps(name)}: {json.dumps(place)}" for name, place in places.items())
    contents = f'{{"size": [{ATLAS_WIDTH}, {height}], "pictures": {{\n{entries}\n}}}}\n'
    (TARGET / f"{sheet}.json").write_text(contents, "utf-8")


def main():
    TARGET.mkdir(parents=True, exist_ok=True)
    white, coloured, jobs = {}, {}, []
    for source in sorted(SOURCE.rglob("*.svg")):
        name = source.relative_to(SOURCE).with_suffix("").as_posix()
        if single := single_texture(name):
            jobs.append((source, *single))
        elif name.startswith(ICONS):
            (coloured if name.startswith(COLOURED_ICONS) else white)[name] = source
        else:
            sys.exit(f"{source}: tools/pictures.py does not say what becomes of this picture")
    with ThreadPoolExecutor() as pool:
        work = [pool.submit(convert_icons, "icons", white), pool.submit(convert_icons, "icons_coloured", coloured)]
        work += [pool.submit(convert_single, *job) for job in jobs]
        for task in work:
            task.result()


if __name__ == "__main__":
    main()
