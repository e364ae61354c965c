// The base's page of jobs and its inbox, with all that has to run behind them.
#pragma once

namespace game {

class BaseScreens;

void BuildJobsAndInbox(BaseScreens& base);

}  // namespace game
