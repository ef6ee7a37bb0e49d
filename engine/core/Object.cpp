/*
 * Keeps the tree of objects: who hangs where, who is active, which components hear of a change,
 * and how a subtree dies. A newcomer goes through Link, which files it under its parent, and then
 * Arrive, which tells the parent and settles its activity. RefreshActivity stores the outcome for
 * the subtree before the scene hears of it, so activeInTree_ can be read without climbing. Destroy
 * marks and unlinks at once, but leaves the freeing to the scene.
 */
#include "engine/core/Object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Clock.h"
#include "engine/core/Scene.h"
#include "engine/core/TaskScheduler.h"
#include "engine/core/Text.h"

namespace engine {

Ref<Object> Object::Create(std::string name, const Ref<Object>& parent) {
  // Read first, so that a parent that has gone throws before anything is allocated.
  Object* const holder = PointerTo(parent);
  Object* const object = new Object(std::move(name));
  // Must be set before Link: without a parent, Siblings finds the scene's roots only if inScene_
  // is true.
  object->inScene_ = !holder || holder->inScene_;
  object->Link(holder);
  object->Arrive();
  return object;
}

std::unique_ptr<Object> Object::CreatePrototype(std::string name) {
  return std::unique_ptr<Object>(new Object(std::move(name)));
}

Object::~Object() {
  // Both lists are emptied before their entries are deleted, so a destructor that looks back here
  // finds no freed pointers.
  for (Component* component : std::exchange(components_, {})) delete component;
  for (Object* child : std::exchange(children_, {})) delete child;
}

void Object::Destroy() {
  if (IsDestroyed()) return;
  if (!Siblings()) throw std::logic_error(name_ + " is a prototype and goes with its template");
  // Only the top is listed; what lies below stays in its children_ and is freed by its destructor.
  Scene::Current().destroyed_.emplace_back(this);
  // Comes before Unlink, whose news to the parent runs handlers: they already see the whole tree
  // as destroyed.
  MarkTreeDestroyed();
  // It keeps its parent, which is freed no earlier: running handlers may still ask where it stands.
  Unlink();
  StopTasksInTree();
}

void Object::DestroyAfter(double seconds) { Scene::Current().doomed_.emplace_back(this, Clock::GameTime() + seconds); }

void Object::DestroyChildren() {
  for (const Ref<Object>& child : Children()) child->Destroy();
}

void Object::MarkTreeDestroyed() {
  MarkDestroyed();
  activeInTree_ = false;
  for (Component* component : components_) component->MarkDestroyed();
  for (Object* child : children_) child->MarkTreeDestroyed();
}

std::string Object::Path() const { return parent_ ? parent_->Path() + "/" + name_ : name_; }

void Object::SetLayer(int layer) {
  if (layer < 0 || layer > 31) throw std::out_of_range(Format("There is no layer {0}", layer));
  layer_ = layer;
}

void Object::SetLayerWithChildren(int layer) {
  SetLayer(layer);
  for (Object* child : children_) child->SetLayerWithChildren(layer);
}

void Object::SetActive(bool active) {
  if (std::exchange(active_, active) == active) return;
  RefreshActivity();
  if (parent_) parent_->Tell(&Component::ChildrenChanged, "ChildrenChanged");
}

void Object::RefreshActivity() {
  const auto isDue = [this] { return active_ && inScene_ && !IsDestroyed() && (!parent_ || parent_->activeInTree_); };
  // A disable that is still pending is finished before the object turns on again. The condition is
  // then asked anew, so that a change made during that call counts.
  if (!activeInTree_ && isDue()) Scene::Current().FinishDisabling(*this);
  const bool active = isDue();
  if (active == activeInTree_) return;

  std::vector<Component*> affected;
  SpreadActivity(active, affected);
  if (!active) StopTasksInTree();
  Scene::Current().Settle(affected);
}

// Sets the flags and gathers the components in tree order without running any handler. A child
// whose own flag is off is left out with all below it, as nothing changes there.
void Object::SpreadActivity(bool active, std::vector<Component*>& affected) {
  activeInTree_ = active;
  affected.insert(affected.end(), components_.begin(), components_.end());
  for (Object* child : children_)
    if (child->active_) child->SpreadActivity(active, affected);
}

Ref<Object> Object::Root() { return parent_ ? parent_->Root() : this; }

void Object::SetParent(const Ref<Object>& parent, Keep keep) {
  Object* const holder = PointerTo(parent);
  if (IsDestroyed()) return;
  if (holder && holder->IsWithin(*this)) throw std::logic_error(name_ + " can't go below itself");
  if (!Siblings() || inScene_ != (!holder || holder->inScene_))
    throw std::logic_error(name_ + " can't move between a template and the scene");

  // Taken while the old parent still counts, because Link resolves the size against the new one.
  // With anchors 0 to 1 and no size delta, a width of 200 would become 300 under a parent that
  // wide; SetSize then makes the delta -100, which gives 200 again.
  const Vec3 position = Position(), scale = WorldScale();
  const Quat rotation = Rotation();
  const Vec2 size = size_;
  Object* const former = parent_;
  // Siblings goes by parent_, so the old list must be left before Link changes it.
  std::erase(*Siblings(), this);
  Link(holder);
  if (keep == Keep::World) {
    SetSize(size);
    SetPosition(position);
    SetRotation(rotation);
    SetWorldScale(scale);
  }
  if (former) former->Tell(&Component::ChildrenChanged, "ChildrenChanged");
  TellParentChanged();
  Arrive();
}

Object* Object::PointerTo(const Ref<Object>& parent) { return parent.WasSet() ? &*parent : nullptr; }

std::vector<Object*>* Object::Siblings() const {
  if (parent_) return &parent_->children_;
  return inScene_ ? &Scene::Current().roots_ : nullptr;
}

void Object::Link(Object* parent) {
  parent_ = parent;
  Siblings()->push_back(this);
  Resolve();
}

void Object::Arrive() {
  // A handler that ran on the way may have destroyed the parent; the newcomer then goes too.
  if (parent_ && parent_->IsDestroyed()) return Destroy();
  if (parent_) parent_->Tell(&Component::ChildrenChanged, "ChildrenChanged");
  RefreshActivity();
}

void Object::Unlink() {
  std::erase(*Siblings(), this);
  if (parent_) parent_->Tell(&Component::ChildrenChanged, "ChildrenChanged");
}

void Object::Tell(void (Component::*news)(), const char* name) {
  if (!inScene_ || IsDestroyed()) return;
  // Counts by index and rereads the size, since a handler may add components and so move the
  // list's storage.
  for (size_t index = 0; index < components_.size(); ++index) Scene::Run(*components_[index], news, name);
}

void Object::TellParentChanged() {
  Tell(&Component::ParentChanged, "ParentChanged");
  for (size_t index = 0; index < children_.size(); ++index) children_[index]->TellParentChanged();
}

bool Object::IsWithin(const Object& ancestor) const {
  return this == &ancestor || (parent_ && parent_->IsWithin(ancestor));
}

Ref<Object> Object::Child(int index) const {
  if (index < 0 || index >= ChildCount()) throw std::out_of_range(Format("{0} has no child {1}", Path(), index));
  return children_[index];
}

int Object::SiblingIndex() const {
  const std::vector<Object*>* siblings = Siblings();
  return siblings ? static_cast<int>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void Object::SetSiblingIndex(int index) {
  std::vector<Object*>* siblings = Siblings();
  if (!siblings || IsDestroyed()) return;
  // The index is the place after the move: with A B C D, moving A to 2 first leaves B C D and then
  // gives B C A D.
  index = std::clamp<int>(index, 0, siblings->size() - 1);
  if ((*siblings)[index] == this) return;
  std::erase(*siblings, this);
  siblings->insert(siblings->begin() + index, this);
  if (parent_) parent_->Tell(&Component::ChildrenChanged, "ChildrenChanged");
}

void Object::MoveToLast() { SetSiblingIndex(std::numeric_limits<int>::max()); }

Ref<Object> Object::Find(std::string_view path) const {
  Object* object = const_cast<Object*>(this);
  for (std::string_view name : Split(path, '/')) {
    if (name == "..") {
      object = object->parent_;
    } else if (name != ".") {
      const auto child = std::ranges::find(object->children_, name, &Object::name_);
      object = child == object->children_.end() ? nullptr : *child;
    }
    if (!object) break;
  }
  return object;
}

Ref<Object> Object::FindBelow(std::string_view name) const {
  return Search(Inactive::Include, [&](Object& object) { return &object != this && object.name_ == name; });
}

// Asks the object itself first, whatever its flag, and then each child's subtree. Skipping an
// inactive child skips all below it. A `matches` that returns false throughout makes this a walk
// over the whole tree.
Object* Object::Search(Inactive inactive, FunctionRef<bool(Object&)> matches) const {
  Object& self = const_cast<Object&>(*this);
  if (matches(self)) return &self;
  for (Object* child : children_)
    if (child->active_ || inactive == Inactive::Include)
      if (Object* found = child->Search(inactive, matches)) return found;
  return nullptr;
}

Component& Object::Add(std::unique_ptr<Component> added) {
  Component& component = *components_.emplace_back(added.release());
  // Set before Settle, which may wake the component and let it ask for its object. If the object
  // isn't active in the tree, the component waits until RefreshActivity gathers it.
  component.object_ = this;
  if (IsDestroyed()) component.MarkDestroyed();
  if (activeInTree_) Scene::Current().Settle(component);
  return component;
}

TaskHandle Object::StartTask(Task task) { return TaskScheduler::Start(*this, std::move(task)); }

void Object::StopAllTasks() {
  // The list is taken away first, so whatever ending a task does to tasks_ can't disturb the loop.
  for (const std::shared_ptr<TaskState>& task : std::exchange(tasks_, {})) TaskScheduler::End(task);
}

void Object::StopTasksInTree() {
  StopAllTasks();
  for (size_t index = 0; index < children_.size(); ++index) children_[index]->StopTasksInTree();
}

}  // namespace engine
