// What the builders of the three styles of station share.
//
// A station is a fleet whose ships are its modules. Each module hands itself to the builder of its style at its start;
// the first one makes that builder. In its next frame step the builder puts all that have arrived together, with pieces
// of its own between them. Its draws are seeded with the id of the station, which so looks the same at every visit.
#pragma once

#include <vector>

#include "economy/stations/StationBuilder_Modules.h"
#include "scene/Behaviour.h"
#include "state/nations/eNation.h"
#include "universe/ships/eShip.h"

namespace game {

class StationBuilder : public engine::Behaviour {
  BEHAVIOUR(StationBuilder, Behaviour)

 public:
  using Pieces = std::vector<engine::Ref<engine::SceneObject>>;

  virtual void Build() {}
  void AddModules();

  bool mergeMesh = true;
  engine::Ref<engine::SceneObject> toHide;  // a placeholder, switched off once the station stands
  engine::Ref<StationBuilder_Modules> stationBuilderModules;

 protected:
  // The scene's builder of a style; made from the catalogue when there is none yet.
  template <class Builder>
  static Builder* Need(eShip id, engine::Vec3 position, float yaw) {
    if (!Builder::instance) CreateFromCatalogue(id, position, yaw);
    return Builder::instance.Get();
  }
  template <class Builder>
  void BecomeInstance(Builder& self) {
    if (Builder::instance) return engine::SceneObject::Destroy(&Object());
    Builder::instance = self;
    Builder::rebuild = false;
    TakeSeed();
  }

  engine::SceneObject* AddPiece(const Pieces& pieces, int index, engine::Vec3 position,
                                float yaw = 0);  // in its own space
  void Adopt(engine::SceneObject& sector);       // once it stands at its place
  void Finish();                                 // decorates, paints and merges
  void TurnWithTime();
  void ClearRocks() const;  // of an asteroid field, once it stands as it will stay

  int seed = 0;

 private:
  static void CreateFromCatalogue(eShip id, engine::Vec3 position, float yaw);
  void TakeSeed();

  eNation nation = eNation::player;  // whose paints the modules wear
};

}  // namespace game
