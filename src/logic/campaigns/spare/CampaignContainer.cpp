/*
 * Lists data as the field in the container's behaviour table.
 */
#include "logic/campaigns/spare/CampaignContainer.h"

namespace game {

BEHAVIOUR_TABLE(CampaignContainer) {
  table.Fields<&CampaignContainer::data>();
}

}  // namespace game
