#include "server/SampleServer.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <condition_variable>
#include <list>
#include <map>
#include <mutex>
#include <optional>
#include <stdexcept>

#include "server/net/ContentFolder.h"
#include "server/net/FaultPlan.h"
#include "server/net/Listener.h"
#include "server/save/WorldSave.h"
#include "server/wire/Api.h"
#include "server/wire/RecentAnswers.h"
#include "server/world/Forgetting.h"
#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "server/world/looks/SkinTexture.h"

namespace server {
namespace {

constexpr std::string_view kContent = "content/";
constexpr std::string_view kPush = "push/";
constexpr std::string_view kConnectivity = "generate_204";
constexpr int kServerError = 500;

/// How often a held request looks at the clock and at its client when nobody tells it to.
constexpr std::chrono::milliseconds kHeldLookInterval{50};

double MachineTime() {
  return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

/// The name of an address in the log and in faults. One that no service owns keeps its leading slash.
std::string PathOf(const std::string& address) {
  if (address.starts_with("/api/")) return address.substr(5);
  if (address.starts_with("/push/api/")) return std::string(kPush) + address.substr(10);
  if (address.starts_with("/content/") || address == "/generate_204") return address.substr(1);
  return address;
}

Luck LuckNamed(const std::string& name) {
  if (name.empty()) return Luck::Fair;
  if (name != "win" && name != "lose") throw std::invalid_argument("luck is \"win\" or \"lose\"");
  return name == "win" ? Luck::Win : Luck::Lose;
}

/// A device that has lost its world still knows by their ids which team has its entrance and which matches were
/// watched. So a new world begins where no earlier one can have come: none draws ten ids a second. They start over
/// after three years, to stay within 32 bits.
Id IdsOfEarlierWorlds(Time now) { return static_cast<Id>(now % 100'000'000 * 10); }

Response Error(int status) { return {status, ErrorBody(status)}; }

Response AnswerPush(std::string_view operation) {
  const bool known =
      operation == "register-device" || operation == "log-message-clicked" || operation == "log-message-delivered";
  return known ? Response{200, R"({"success":true})"} : Error(404);
}

}  // namespace

bool Request::Has(std::string_view name) const {
  return std::ranges::find(fields, name, &Fields::value_type::first) != fields.end();
}

std::string Request::Field(std::string_view name) const {
  const auto field = std::ranges::find(fields, name, &Fields::value_type::first);
  return field == fields.end() ? "" : field->second;
}

std::string Request::InWords() const {
  constexpr std::array kSentWithAll = {"token", "APP_VERSION", "DEVICE_PLATFORM"};
  std::string words = path;
  for (const auto& [name, value] : fields)
    if (std::ranges::find(kSentWithAll, name) == kSentWithAll.end()) words += ' ' + name + '=' + value;
  return words;
}

struct SampleServer::State {
  struct Held {
    std::string path;
    Client client;
    double until;
    bool outlastsMending;
  };

  explicit State(Options options)
      : clock(options.clock ? std::move(options.clock) : MachineTime),
        save(options.saveFolder.empty() ? nullptr : std::make_unique<WorldSave>(options.saveFolder, options.log)),
        world(OpenWorld(options)),
        listener([this](Request request, Client client) { return Serve(std::move(request), client); }) {}

  ~State() {
    std::lock_guard lock(mutex);
    closing = true;
    heldMayGo.notify_all();
  }

  World OpenWorld(const Options& options) {
    const auto make = [&] {
      World made = MakeWorld(options.seed, WorldTime());
      made.adoptsUnknownTokens = options.adoptUnknownTokens;
      made.country = options.country;
      made.luck.coming = LuckNamed(options.luck);
      if (!options.scene.empty()) StageScene(made, options.scene);
      if (save) made.lastId += IdsOfEarlierWorlds(WorldTime());
      return made;
    };
    return save ? save->Load(make) : make();
  }

  Response Serve(Request request, Client client) {
    request.path = PathOf(request.path);
    const Fault fault = Receive(request, client);
    if (fault.kind == Fault::Kind::Drop) return {.delivery = Response::Delivery::Nothing};
    if (fault.kind == Fault::Kind::Reply) return {fault.status, fault.body};
    Response response = UsualAnswer(request);
    if (fault.kind == Fault::Kind::Cut) response.delivery = Response::Delivery::Half;
    if (fault.alter) response.body = fault.alter(response.body);
    std::unique_lock lock(mutex);
    if (!Hold(lock, request.path, client, fault.replyDelay, fault)) response.delivery = Response::Delivery::Nothing;
    return response;
  }

  /// Logs the request, holds it as long as was ordered and tells how to answer. Logging and holding are one step: a
  /// request that shows in the log already counts as held.
  Fault Receive(Request& request, Client client) {
    std::unique_lock lock(mutex);
    request.time = Now();
    log.push_back(request);
    const Fault fault = faults.Take(request.path);
    return Hold(lock, request.path, client, fault.delay, fault) ? fault : Fault::Drop();
  }

  /// False when meanwhile there is nobody left to answer.
  bool Hold(std::unique_lock<std::mutex>& lock, const std::string& path, Client client, double seconds,
            const Fault& fault) {
    if (seconds <= 0) return true;
    const auto entry = held.insert(held.end(), {path, client, Now() + seconds, fault.outlastsMending});
    while (!closing && IsWaiting(*entry, Now())) heldMayGo.wait_for(lock, kHeldLookInterval);
    held.erase(entry);
    return !closing && !client.HasHungUp();
  }

  Response UsualAnswer(const Request& request) {
    const std::string& path = request.path;
    const bool isGet = request.method == "GET";
    if (path.starts_with('/')) return Error(404);
    if (path == kConnectivity) return {204};
    if (path.starts_with(kContent)) return isGet ? AnswerDownload(path.substr(kContent.size())) : Error(405);
    if (isGet) return Error(405);
    return path.starts_with(kPush) ? AnswerPush(path.substr(kPush.size())) : AnswerCall(request);
  }

  Response AnswerDownload(const std::string& name) {
    std::optional<std::string> bytes = StoredFile(name);
    if (!bytes) bytes = ReadContentFile(name);
    if (!bytes) bytes = PaintSkinTexture(name);
    return bytes ? Response{200, std::move(*bytes), "application/octet-stream"} : Error(404);
  }

  std::optional<std::string> StoredFile(const std::string& name) {
    std::lock_guard lock(mutex);
    const auto file = files.find(name);
    if (file == files.end()) return std::nullopt;
    return file->second;
  }

  /// All under one lock: a request that is sent again waits for a first attempt that is still at work.
  Response AnswerCall(const Request& request) {
    std::lock_guard lock(worldMutex);
    const Time now = WorldTime();
    ForgetThePast(world, now);
    AdvanceLadder(world, now);
    PaySponsorships(world, now);
    const std::string token = request.Field("token");
    if (world.adoptsUnknownTokens && !token.empty()) world.Adopt(token);
    const std::string* earlierAnswer = recentAnswers.To(request);
    Response response = AnswerApi(world, request, now, earlierAnswer);
    if (save) response = OnceSaved(response);
    if (!earlierAnswer) recentAnswers.Keep(request, response);
    return response;
  }

  /// A deed is on the disk before its reply leaves. One that failed half-way, or can't be saved, is undone.
  Response OnceSaved(const Response& response) {
    try {
      response.status == kServerError ? save->Undo(world) : save->Keep(world);
      return response;
    } catch (const std::exception&) {
      return {kServerError, R"({"status":500,"error":"cannot_save"})"};
    }
  }

  Time WorldTime() {
    const auto now = static_cast<Time>(LockedNow());
    return save ? save->Now(now) : now;
  }

  static bool IsWaiting(const Held& request, double now) { return now < request.until && !request.client.HasHungUp(); }
  double Now() const { return clock() + wound; }
  double LockedNow() {
    std::lock_guard lock(mutex);
    return Now();
  }

  std::string Url(std::string_view path) const {
    return "http://127.0.0.1:" + std::to_string(listener.Port()) + std::string(path);
  }

  std::mutex mutex;  // guards all but the world, so that counting held requests never waits for a long answer
  Clock clock;
  double wound = 0;
  std::vector<Request> log;
  FaultPlan faults;
  std::map<std::string, std::string> files;
  std::list<Held> held;
  std::condition_variable heldMayGo;
  bool closing = false;

  std::mutex worldMutex;
  const std::unique_ptr<WorldSave> save;  // none when the world isn't kept
  World world;
  RecentAnswers recentAnswers;

  Listener listener;  // last: its threads use all of the above
};

SampleServer::SampleServer(Options options) : state_(std::make_unique<State>(std::move(options))) {}

SampleServer::~SampleServer() = default;

std::string SampleServer::ApiUrl() const { return state_->Url("/api/"); }

std::string SampleServer::ContentUrl() const { return state_->Url("/content/"); }

std::string SampleServer::PushUrl() const { return state_->Url("/push/api/"); }

std::string SampleServer::ConnectivityUrl() const { return state_->Url("/generate_204"); }

double SampleServer::Now() const { return state_->LockedNow(); }

void SampleServer::Wind(double seconds) {
  std::lock_guard lock(state_->mutex);
  state_->wound += seconds;
  state_->heldMayGo.notify_all();
}

void SampleServer::SetClock(Clock clock) {
  std::lock_guard lock(state_->mutex);
  state_->clock = clock ? std::move(clock) : MachineTime;
}

std::vector<Request> SampleServer::Requests(std::string_view path) const {
  std::lock_guard lock(state_->mutex);
  std::vector<Request> found;
  std::ranges::copy_if(state_->log, std::back_inserter(found),
                       [&](const Request& request) { return Matches(path, request.path); });
  return found;
}

void SampleServer::ForgetRequests() {
  std::lock_guard lock(state_->mutex);
  state_->log.clear();
}

void SampleServer::Answer(std::string path, Fault fault, int times) {
  std::lock_guard lock(state_->mutex);
  state_->faults.Add(std::move(path), std::move(fault), times);
}

void SampleServer::FailAtRandom(std::string path, double share, std::uint32_t seed) {
  std::lock_guard lock(state_->mutex);
  state_->faults.AddRandom(std::move(path), share, seed);
}

void SampleServer::Mend(std::string_view path) {
  std::lock_guard lock(state_->mutex);
  state_->faults.Remove(path);
  for (State::Held& request : state_->held)
    if (Matches(path, request.path) && !request.outlastsMending) request.until = std::numeric_limits<double>::lowest();
  state_->heldMayGo.notify_all();
}

int SampleServer::HeldCount() const {
  std::lock_guard lock(state_->mutex);
  const double now = state_->Now();
  const auto waiting =
      std::ranges::count_if(state_->held, [&](const State::Held& request) { return State::IsWaiting(request, now); });
  // Whoever asks has usually just stepped the clock and now waits for the answers that fell due.
  if (waiting < std::ssize(state_->held)) state_->heldMayGo.notify_all();
  return static_cast<int>(waiting);
}

void SampleServer::PutFile(std::string name, std::string bytes) {
  std::lock_guard lock(state_->mutex);
  state_->files[std::move(name)] = std::move(bytes);
}

void SampleServer::CutOffContentHost(int afterFiles) {
  std::lock_guard lock(state_->mutex);
  state_->faults.Add("content/*", Fault(), afterFiles);
  state_->faults.Add("content/*", Fault::Cut(), kAlways);
}

std::int64_t SampleServer::AddTeam(const std::string& token) {
  Id team = 0;
  Change([&](World& world) { team = world.Adopt(token).id; });
  return team;
}

World SampleServer::Snapshot() const {
  std::lock_guard lock(state_->worldMutex);
  return state_->world;
}

void SampleServer::Change(const std::function<void(World&)>& change) {
  std::lock_guard lock(state_->worldMutex);
  change(state_->world);
  if (state_->save) state_->save->Keep(state_->world);
}

std::string SampleServer::Ask(std::string path, Fields fields) {
  Request request;
  request.path = std::move(path);
  request.fields = std::move(fields);
  return state_->AnswerCall(request).body;
}

}  // namespace server
