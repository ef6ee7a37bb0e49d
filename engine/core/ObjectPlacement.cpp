/*
 * Works out where an object lies and how large it is, from its anchors, pivot, offsets, rotation
 * and scale. Setters that can change the size go through Resolve, which passes a new size down the
 * tree and then tells the components. The others only mark the world matrix stale, and
 * LocalToWorld rebuilds it when next asked.
 */
#include "engine/core/Object.h"

namespace engine {
namespace {

Vec3 DivideOrZero(Vec3 value, Vec3 divisor) {
  for (int axis = 0; axis < 3; ++axis) value[axis] = divisor[axis] == 0 ? 0 : value[axis] / divisor[axis];
  return value;
}

}  // namespace

Vec3 Object::LocalPosition() const { return anchored_ + Vec3(AnchorPoint(), 0); }

void Object::SetLocalPosition(Vec3 position) { SetAnchoredPosition3D(position - Vec3(AnchorPoint(), 0)); }

void Object::SetLocalRotation(Quat rotation) {
  // PointToLocal and SetRotation use the conjugate as the inverse, which holds only for unit
  // length.
  rotation_ = glm::normalize(rotation);
  MarkWorldStale();
}

void Object::SetLocalScale(Vec3 scale) {
  scale_ = scale;
  MarkWorldStale();
}

void Object::SetPosition(Vec3 position) { SetLocalPosition(parent_ ? parent_->PointToLocal(position) : position); }

Quat Object::Rotation() const { return parent_ ? parent_->Rotation() * rotation_ : rotation_; }

void Object::SetRotation(Quat rotation) {
  SetLocalRotation(parent_ ? glm::conjugate(parent_->Rotation()) * rotation : rotation);
}

Vec3 Object::WorldScale() const { return parent_ ? parent_->WorldScale() * scale_ : scale_; }

void Object::SetWorldScale(Vec3 scale) {
  const Vec3 above = parent_ ? parent_->WorldScale() : Vec3(1);
  // Below a parent that is shrunk to nothing no scale would do; its own is the one to come back with.
  if (above.x != 0 && above.y != 0 && above.z != 0) SetLocalScale(scale / above);
}

// Undoes each level from the root down: first the position, then the rotation, then the scale.
// Below an unturned root at x 10 with scale 2, world x 16 becomes (16 - 10) / 2 = 3.
Vec3 Object::PointToLocal(Vec3 world) const {
  const Vec3 inParent = parent_ ? parent_->PointToLocal(world) : world;
  return DivideOrZero(glm::conjugate(rotation_) * (inParent - LocalPosition()), scale_);
}

void Object::SetAnchors(Vec2 min, Vec2 max) {
  anchorMin_ = min;
  anchorMax_ = max;
  Resolve();
}

void Object::SetPivot(Vec2 pivot) {
  if (std::exchange(pivot_, pivot) != pivot) Resolve(true);
}

void Object::SetAnchoredPosition3D(Vec3 position) {
  if (std::exchange(anchored_, position) != position) MarkWorldStale();
}

void Object::SetSizeDelta(Vec2 delta) {
  if (std::exchange(sizeDelta_, delta) != delta) Resolve();
}

void Object::SetOffsets(Vec2 min, Vec2 max) {
  // Offsets 10 and 30 with a pivot of 0.5 give position 20 and size delta 20.
  SetAnchoredPosition(min + (max - min) * pivot_);
  SetSizeDelta(max - min);
}

void Object::FillParent(float margin) {
  SetOffsets(Vec2(margin), Vec2(-margin));
  SetAnchors(Vec2(0), Vec2(1));
}

Vec2 Object::AnchorSpan() const { return parent_ ? parent_->size_ * (anchorMax_ - anchorMin_) : Vec2(); }

// Measured from the parent's pivot. With a parent 200 wide, pivot 0.5, anchors 0 to 1 and an own
// pivot of 0.25, x is 200 * (0.25 - 0.5) = -50.
Vec2 Object::AnchorPoint() const {
  return parent_ ? parent_->size_ * (anchorMin_ + (anchorMax_ - anchorMin_) * pivot_ - parent_->pivot_) : Vec2();
}

void Object::Resolve(bool pivotMoved) {
  // Needed even if the size stays, since the anchor point may have moved.
  MarkWorldStale();
  const Vec2 size = AnchorSpan() + sizeDelta_;
  // A moved pivot goes on at the same size, because the children's anchor points count from it.
  if (std::exchange(size_, size) == size && !pivotMoved) return;
  for (size_t index = 0; index < children_.size(); ++index) children_[index]->Resolve();
  Tell(&Component::SizeChanged, "SizeChanged");
  if (parent_) parent_->Tell(&Component::ChildSizeChanged, "ChildSizeChanged");
}

void Object::MarkWorldStale() {
  // All below a stale object is stale already.
  if (std::exchange(worldStale_, true)) return;
  for (Object* child : children_) child->MarkWorldStale();
}

const Mat4& Object::RefreshWorld() const {
  const glm::mat3 axes = glm::mat3_cast(rotation_);
  world_ = Mat4(Vec4(axes[0] * scale_.x, 0), Vec4(axes[1] * scale_.y, 0), Vec4(axes[2] * scale_.z, 0),
                Vec4(LocalPosition(), 1));
  // Refreshes the parent first, so a fresh object never lies below a stale one; MarkWorldStale
  // relies on that to stop early.
  if (parent_) world_ = parent_->LocalToWorld() * world_;
  worldStale_ = false;
  return world_;
}

}  // namespace engine
