// The advert manager with its windows. It outlives scenes, so only the first call builds it.
#pragma once

#include "ui/builders/Build.h"

namespace game {

void BuildAdverts(Camera& camera);

}  // namespace game
