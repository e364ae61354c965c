/*
 * Draws a row of squares as one mesh and colours them by index. Build gives each square four
 * corners in a row, all black at first, and Set counts on that order to light one square; after
 * Clear it finds no mesh and does nothing.
 */
#include "ui/scrolling/MUI_SlideNavigation.h"

#include "graphics/MeshRenderer.h"

namespace game {

BEHAVIOUR_TABLE(MUI_SlideNavigation) {
  table.Fields<&MUI_SlideNavigation::dot, &MUI_SlideNavigation::size, &MUI_SlideNavigation::offset>();
}

void MUI_SlideNavigation::Build(int dots) {
  if (!dot) return;
  auto mesh = std::make_shared<engine::Mesh>();
  std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
  // The row is centred: 3 dots with size 1 and offset 2 start at 1 - (3 + 2) = -4 and stand at -4,
  // 0 and 4.
  const float first = size - (size * float(dots) + float(dots - 1) * 0.5f * offset);
  for (int k = 0; k < dots; ++k) {
    const float x = first + float(k) * (2 * size + offset);
    mesh->positions.insert(mesh->positions.end(),
                           {{x - size, -size, 0}, {x + size, -size, 0}, {x + size, size, 0}, {x - size, size, 0}});
    mesh->uv.insert(mesh->uv.end(), {{0, 0}, {1, 0}, {1, 1}, {0, 1}});
    const uint32_t corner = uint32_t(k) * 4;
    for (const uint32_t i : {2, 1, 0, 0, 3, 2}) triangles.push_back(corner + i);
  }
  mesh->colors.assign(mesh->positions.size(), Color(0, 0, 0, 1));
  mesh->RecalculateNormals();
  dot->mesh = std::move(mesh);
}

void MUI_SlideNavigation::Set(int idx) {
  engine::Mesh* const mesh = dot ? dot->mesh.get() : nullptr;
  if (!mesh || mesh->colors.empty()) return;
  // Corners 4 to 7 belong to dot 1; an idx outside the row lights none.
  for (size_t i = 0; i < mesh->colors.size(); ++i)
    mesh->colors[i] = int(i / 4) == idx ? Color(0, 1, 0, 1) : Color(0, 0, 0, 1);
  mesh->Changed();
}

void MUI_SlideNavigation::Clear() {
  if (dot) dot->mesh = nullptr;
}

}  // namespace game
