#include "graphics/DrawList.h"

#include "graphics/CornerStream.h"
#include "graphics/Gl.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshBuffers.h"
#include "graphics/RenderTexture.h"
#include "graphics/ShaderProgram.h"

namespace engine {
namespace {

// Depths that differ by less are the same: rounding must not decide what lies above what.
constexpr float kDepthStep = 1.0f / 8192;

void SetBlend(Blend blend) {
  if (blend == Blend::none) {
    glDisable(GL_BLEND);
    return;
  }
  glEnable(GL_BLEND);
  switch (blend) {
    case Blend::premultiplied:
      glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
      break;
    case Blend::add:
      glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
      break;
    default:
      glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  }
}

void SetDepth(Depth depth) {
  if (depth == Depth::off) {
    glDisable(GL_DEPTH_TEST);
  } else {
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
  }
  glDepthMask(depth == Depth::write);
}

void SetCull(Cull cull, bool mirrored) {
  if (cull == Cull::none) {
    glDisable(GL_CULL_FACE);
    return;
  }
  glEnable(GL_CULL_FACE);
  glCullFace(cull == Cull::back ? GL_BACK : GL_FRONT);
  glFrontFace(mirrored ? GL_CCW : GL_CW);
}

bool IsMirrored(const Mat4& m) {
  return glm::dot(Vec3(m[0]), glm::cross(Vec3(m[1]), Vec3(m[2]))) < 0;
}

bool MayBatch(const DrawItem& item) {
  return item.material->GetShader()->MayBatch() && item.mesh->positions.size() <= CornerStream::kMostCorners &&
         item.submesh < item.mesh->submeshes.size();
}

}  // namespace

void DrawList::Sort(const View& view) {
  keys_.clear();
  for (size_t i = 0; i < items_.size(); ++i) {
    const DrawItem& item = items_[i];
    const int queue = item.material->Queue();
    const float depth = glm::dot(item.center - view.eye, view.forward);
    const bool transparent = queue > kLastOpaqueQueue || item.material->State().blend != Blend::none;
    keys_.push_back({queue, transparent, transparent ? std::round(depth / kDepthStep) : depth, item.order,
                     item.material->GetShader().get(), item.material, uint32_t(i)});
  }
  std::ranges::sort(keys_, [](const Key& a, const Key& b) {
    if (a.queue != b.queue) return a.queue < b.queue;
    if (a.transparent != b.transparent) return b.transparent;
    if (a.transparent) {
      if (a.depth != b.depth) return a.depth > b.depth;
    } else {
      if (a.shader != b.shader) return a.shader < b.shader;
      if (a.material != b.material) return a.material < b.material;
      if (a.depth != b.depth) return a.depth < b.depth;
    }
    if (a.order != b.order) return a.order < b.order;
    return a.item < b.item;
  });
}

void DrawList::PlanSteps() {
  CornerStream& stream = CornerStream::Instance();
  stream.Clear();
  steps_.clear();
  for (size_t i = 0; i < keys_.size();) {
    const DrawItem& first = (*this)[i];
    size_t end = i + 1;
    if (MayBatch(first)) {
      while (end < keys_.size()) {
        const DrawItem& next = (*this)[end];
        if (keys_[end].queue != keys_[i].queue || next.clip != first.clip || next.opacity != first.opacity ||
            !MayBatch(next) || !next.material->LooksLike(*first.material)) {
          break;
        }
        ++end;
      }
    }
    Step step{uint32_t(i), 0, 0};
    if (end - i > 1) {
      step.firstIndex = stream.IndexCount();
      for (size_t k = i; k < end; ++k) stream.Add((*this)[k]);
      step.endIndex = stream.IndexCount();
    }
    steps_.push_back(step);
    i = end;
  }
  stream.Send();
}

void DrawList::Draw(const View& view, RenderTexture* opaqueCopy) {
  if (!GraphicsDevice::IsOpen()) return;
  PlanSteps();
  const Material* material = nullptr;
  ShaderProgram* program = nullptr;
  viewed_.clear();
  for (const Step& step : steps_) {
    const DrawItem& item = (*this)[step.key];
    if (opaqueCopy && keys_[step.key].queue > kLastOpaqueQueue) {
      opaqueCopy->CopyFromTarget(view.width, view.height);
      opaqueCopy = nullptr;
      material = nullptr;
    }
    ShaderProgram* next = item.material->GetShader()->Program();
    if (!next) continue;
    if (next != program) {
      program = next;
      material = nullptr;
      program->Use();
      if (std::ranges::find(viewed_, program) == viewed_.end()) {
        viewed_.push_back(program);
        program->SetView(view);
      }
    }
    const DrawState state = item.material->State();
    if (item.material != material) {
      material = item.material;
      program->SetMaterial(*material);
      SetBlend(state.blend);
      SetDepth(state.depth);
    }
    if (step.endIndex > step.firstIndex) {
      SetCull(state.cull, view.mirrored);
      program->SetObject(Mat4(1), item.clip, item.opacity);
      CornerStream::Instance().Draw(step.firstIndex, step.endIndex);
    } else {
      SetCull(state.cull, IsMirrored(item.matrix) != view.mirrored);
      program->SetObject(item.matrix, item.clip, item.opacity);
      MeshBuffers::Of(*item.mesh).Draw(item.submesh);
    }
  }
  if (opaqueCopy) opaqueCopy->CopyFromTarget(view.width, view.height);
  glDepthMask(GL_TRUE);  // or the next clearing would leave the depth as it is
}

}  // namespace engine
