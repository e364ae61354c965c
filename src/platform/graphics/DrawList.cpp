/*
 * Turns a camera's items into an ordered list of keys, the keys into calls, and the calls into
 * drawing. Sort must follow the last Add and come before Plan or Draw, which reach items through
 * the keys. Plan cuts the sorted keys into runs that can share a call and copies their data into
 * the corner and instance streams. Those streams are shared by all lists and cleared by each Plan,
 * so Draw plans, sends and issues in one go.
 */
#include "graphics/DrawList.h"

#include <bit>

#include "graphics/DrawCounts.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/PictureShare.h"
#include "graphics/RenderTexture.h"
#include "graphics/card/CardState.h"
#include "graphics/card/CardValues.h"
#include "graphics/card/CornerStream.h"
#include "graphics/card/Gl.h"
#include "graphics/card/InstanceStream.h"
#include "graphics/card/MeshBuffers.h"
#include "graphics/card/ShaderProgram.h"

namespace engine {
namespace {

// Depths that differ by less are the same: rounding must not decide what lies above what.
constexpr float kDepthStep = 1.0f / 8192;

// A key's first half: 16 bits of queue, one for "in the order of depth", then the depth or the group.
constexpr int kQueueShift = 48;
// Within a queue this bit puts what is sorted by depth behind what is grouped by material.
constexpr uint64_t kByDepth = uint64_t(1) << 47;

// A whole number that sorts as the float does.
uint32_t Rank(float value) {
  // Positive floats already sort by their bits and only need the top bit set; negative ones sort
  // backwards, so all their bits are flipped. -2, -1 and 1 become 0x3FFFFFFF, 0x407FFFFF and
  // 0xBF800000. Adding zero turns -0 into +0, so that both get the same rank.
  const auto bits = std::bit_cast<uint32_t>(value + 0.0f);
  return bits >> 31 ? ~bits : bits | 1u << 31;
}

uint64_t MaterialGroup(const Material& material) {
  // The shader's number is cut to 15 bits to stay below kByDepth. Only half of the look fits in,
  // so equal groups do not prove equal materials; ShareCall compares them properly.
  return uint64_t(material.GetShader()->Number() & 0x7FFF) << 32 | material.Look() >> 32;
}

// In the upper half. Two meshes that get the same number cost calls, but are never mixed up.
uint64_t MeshGroup(const DrawItem& item) {
  if (!item.material->GetShader()->IsInstanced()) return 0;
  // Mirrored copies get a number of their own, because they cannot share a call with the others.
  return (reinterpret_cast<uintptr_t>(item.mesh) + item.submesh * 2 + IsMirrored(item.matrix)) << 32;
}

// What is mixed into the picture must be drawn from far to near. Emblems lie on hulls, and never on each other.
bool NeedsDepthOrder(const Material& material, int queue) {
  return queue > DrawList::kLastOpaqueQueue ||
         (material.State().blend != Blend::none && !material.GetShader()->IsInstanced());
}

bool FitsStream(const DrawItem& item) {
  return !item.mesh ||
         (item.material->GetShader()->MayBatch() && item.mesh->positions.size() <= CornerStream::kMostCorners &&
          item.submesh < item.mesh->submeshes.size());
}

bool ShareCall(const DrawItem& first, const DrawItem& next) {
  // Clip and opacity are set once for a whole call, so they must be equal throughout it.
  if (!next.material->LooksLike(*first.material) || next.clip != first.clip || next.opacity != first.opacity)
    return false;
  if (!first.material->GetShader()->IsInstanced()) return FitsStream(first) && FitsStream(next);
  // The side to cull is also chosen once for each call, so mirrored and plain copies must not mix.
  return next.mesh == first.mesh && next.submesh == first.submesh &&
         IsMirrored(next.matrix) == IsMirrored(first.matrix);
}

size_t TrianglesOf(const DrawItem& item) {
  return item.submesh < item.mesh->submeshes.size() ? item.mesh->submeshes[item.submesh].size() / 3 : 0;
}

}  // namespace

void DrawList::Clear() {
  items_.clear();
  quads_.clear();
}

void DrawList::SetShare(const PictureShare* share) {
  depths_ = share ? share->depths : Vec2(0, 1);
  firstQueue_ = share ? share->firstQueue : 0;
  lastQueue_ = share ? share->lastQueue : INT32_MAX;
}

std::span<Quad> DrawList::AddQuads(const DrawItem& item, size_t count) {
  DrawItem& added = items_.emplace_back(item);
  added.mesh = nullptr;
  // Kept as an index, since quads_ may move when it grows. The returned span does not survive such
  // a move.
  added.firstQuad = uint32_t(quads_.size());
  added.quadCount = uint32_t(count);
  quads_.resize(quads_.size() + count);
  return std::span(quads_).last(count);
}

void DrawList::Sort(const View& view) {
  keys_.clear();
  for (uint32_t i = 0; i < items_.size(); ++i) {
    const DrawItem& item = items_[i];
    const Material& material = *item.material;
    // Limited to the 16 bits that a key has for it.
    const int queue = std::clamp(material.Queue(), 0, 0xFFFF);
    // Items outside the share get no key, so places in drawing order are not places in items_.
    if (queue < firstQueue_ || queue > lastQueue_) continue;
    const uint64_t inQueue = uint64_t(queue) << kQueueShift;
    // Depth along the view direction, not distance from the eye.
    const float depth = glm::dot(item.center - view.eye, view.forward);
    const bool additive = material.State().blend == Blend::add;
    if (NeedsDepthOrder(material, queue)) {
      // Negated, so that far comes first: depths 2 and 1 become -16384 and -8192 steps. Depth
      // 1.00001 rounds to the same step as 1, and then the place in the hierarchy decides.
      keys_.push_back({inQueue | kByDepth | Rank(-std::rint(depth / kDepthStep)), item.order, i, additive});
    } else {
      // Within a group, near items come first, so that they hide what lies behind them before it
      // is shaded.
      keys_.push_back({inQueue | MaterialGroup(material), MeshGroup(item) | Rank(depth), i, false});
    }
  }
  std::sort(keys_.begin(), keys_.end());
  GroupAdditiveRuns();
  // A perspective matrix takes w from the depth and has 1 here; an orthographic one has 0.
  const bool isOrthographic = view.projection[2][3] == 0;
  if (isOrthographic) GroupFlatPicture(view);
}

void DrawList::GroupFlatPicture(const View& view) {
  for (size_t next = 0, place = 0; next < keys_.size();) {
    const uint64_t queue = keys_[next].first >> kQueueShift;
    flat_.Clear();
    for (; next < keys_.size() && keys_[next].first >> kQueueShift == queue; ++next) {
      flat_.Add((*this)[next], keys_[next].item, view);
    }
    // Only the item is replaced; the rest of each key keeps its old value, of which just the queue
    // is still used. There must be one piece for each item added, or the places would no longer
    // match the queues.
    for (const FlatOrder::Piece& piece : flat_.Pieces()) keys_[place++].item = piece.item;
  }
}

// Sorts each unbroken run of additive items in a queue by material and mesh. Any other item ends
// the run, so nothing additive moves across it. The new keys lack kByDepth and are comparable only
// within their run, so the whole list must not be sorted again afterwards.
void DrawList::GroupAdditiveRuns() {
  for (auto first = keys_.begin(); first != keys_.end();) {
    const uint64_t queue = first->first >> kQueueShift;
    auto end = first;
    for (; end != keys_.end() && end->additive && end->first >> kQueueShift == queue; ++end) {
      const DrawItem& item = items_[end->item];
      end->first = queue << kQueueShift | MaterialGroup(*item.material);
      end->second = MeshGroup(item);
    }
    std::sort(first, end);
    // Where no run starts, end equals first, and the step of one keeps the loop going.
    first = std::max(end, first + 1);
  }
}

size_t DrawList::EndOfRun(size_t first) const {
  const uint64_t queue = keys_[first].first >> kQueueShift;
  size_t end = first + 1;
  // Each item is compared with the first of the run, whose state the call will use. Stopping at
  // the end of a queue also keeps a call from spanning the moment when the opaque copy is taken.
  while (end < keys_.size() && keys_[end].first >> kQueueShift == queue && ShareCall((*this)[first], (*this)[end]))
    ++end;
  return end;
}

DrawList::Call DrawList::PlanCall(size_t first, size_t end) const {
  const DrawItem& item = (*this)[first];
  // An instanced mesh goes this way even when it is alone. Of the rest, a lone mesh is drawn from
  // its own buffers, while quads and runs of several meshes are copied to the corners.
  if (item.mesh && item.material->GetShader()->IsInstanced()) {
    InstanceStream& instances = InstanceStream::Instance();
    const size_t from = instances.Size();
    for (size_t i = first; i < end; ++i) instances.Add((*this)[i]);
    return {Way::instances, uint32_t(first), from, end - first};
  }
  if (item.mesh && end - first == 1) return {Way::single, uint32_t(first), 0, 1};
  CornerStream& corners = CornerStream::Instance();
  const size_t from = corners.IndexCount();
  for (size_t i = first; i < end; ++i) {
    const DrawItem& next = (*this)[i];
    next.mesh ? corners.Add(next) : corners.Add(QuadsOf(next));
  }
  return {Way::corners, uint32_t(first), from, corners.IndexCount() - from};
}

void DrawList::Plan() {
  CornerStream::Instance().Clear();
  InstanceStream::Instance().Clear();
  calls_.clear();
  // A run holds at least one item, so each round moves on.
  for (size_t first = 0, end = 0; first < keys_.size(); first = end) {
    end = EndOfRun(first);
    calls_.push_back(PlanCall(first, end));
  }
  Count();
}

void DrawList::Count() const {
  DrawCounts& counts = DrawCounts::Running();
  counts.calls += calls_.size();
  counts.bytesUploaded += CornerStream::Instance().Bytes() + InstanceStream::Instance().Bytes();
  const Shader* shader = nullptr;
  for (const Call& call : calls_) {
    const DrawItem& item = (*this)[call.key];
    // A stream's size counts indices, three to a triangle; otherwise it counts copies, so 5
    // instances of a mesh with 12 triangles add 60.
    counts.triangles += call.way == Way::corners ? call.size / 3 : TrianglesOf(item) * call.size;
    counts.shaderChanges += std::exchange(shader, item.material->GetShader().get()) != item.material->GetShader().get();
  }
}

bool DrawList::ReadsOpaqueCopy() const {
  static const Name copy("_OpaqueTexture");
  // The first item speaks for its call, as the materials in it look alike.
  return std::ranges::any_of(calls_, [&](const Call& call) { return (*this)[call.key].material->Has(copy); });
}

void DrawList::Draw(const View& view, RenderTexture* opaqueCopy) {
  if (!GraphicsDevice::IsOpen()) return;
  Plan();
  CornerStream::Instance().Send();
  InstanceStream::Instance().Send();
  if (!ReadsOpaqueCopy()) opaqueCopy = nullptr;
  CardState card(depths_);
  uint64_t look = 0;
  ShaderProgram* program = nullptr;
  viewed_.clear();
  for (const Call& call : calls_) {
    const DrawItem& item = (*this)[call.key];
    const Material& material = *item.material;
    if (opaqueCopy && material.Queue() > kLastOpaqueQueue) {
      // Taken once, before the first transparent call; the exchange empties the pointer. Resetting
      // look makes the next call set its material again after the copy.
      std::exchange(opaqueCopy, nullptr)->CopyFromTarget(view.width, view.height);
      look = 0;
    }
    ShaderProgram* next = material.GetShader()->Program();
    if (!next) continue;
    if (std::exchange(program, next) != next) {
      program->Use();
      // A program keeps its view for the rest of the picture, so it is given only once, even when
      // calls switch back and forth between programs.
      if (std::ranges::find(viewed_, program) == viewed_.end()) {
        viewed_.push_back(program);
        program->SetView(view);
      }
    }
    if (std::exchange(look, material.Look()) != material.Look()) program->SetMaterial(material);
    // Corners in the stream are already in world space, and their items' matrices must not move
    // them again.
    const Mat4 matrix = call.way == Way::corners ? Mat4(1) : item.matrix;
    // A mirrored object in a mirrored view has its usual winding back, hence the comparison.
    card.Set(material.State(), IsMirrored(matrix) != view.mirrored);
    program->SetObject(matrix, item.clip, item.opacity);
    Issue(call);
  }
  // Still set only if no transparent call came; the finished picture is then the opaque one.
  if (opaqueCopy) opaqueCopy->CopyFromTarget(view.width, view.height);
  glDepthMask(GL_TRUE);  // or the next clearing would leave the depth as it is
}

void DrawList::Issue(const Call& call) const {
  if (call.way == Way::corners) return CornerStream::Instance().Draw(call.from, call.from + call.size);
  const DrawItem& item = (*this)[call.key];
  const MeshBuffers& buffers = MeshBuffers::Of(*item.mesh);
  buffers.Bind();
  if (call.way == Way::instances) InstanceStream::Instance().Feed(call.from, *item.material->GetShader());
  buffers.Draw(item.submesh, call.size);
}

}  // namespace engine
