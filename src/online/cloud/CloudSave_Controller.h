// Stand-in: keeps the cloud's copy of the saves up to date. Until there is a connection it notes what would have to be
// sent.
#pragma once

namespace game {

class CloudSave_Controller {
 public:
  static bool IsLoggingIn() { return false; }
  static void ResetLastSendTime() { wasSentBefore = false; }
  static void TrySendChangedLocalSave(bool ignoreLastTime);
  static void TrySendDeletedSave();

  static inline bool hasChangesToSend = false;

 private:
  static inline bool wasSentBefore = false;
};

}  // namespace game
