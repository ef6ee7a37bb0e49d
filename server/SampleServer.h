#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace server {

struct World;

/// Names and values in the order in which they were sent.
using Fields = std::vector<std::pair<std::string, std::string>>;

/// The time as Unix seconds. The server's threads call it too.
using Clock = std::function<double()>;

/// One request as the server received it.
struct Request {
  /// "public/connect" for the API, "content/skins/a.png" for the content host, "push/register-device" for the push
  /// service, "generate_204" for the connectivity check.
  std::string path;
  std::string method;
  std::string contentType;
  std::string body;
  Fields fields;    // of a form, or the members of a JSON body: texts as they are, other values as JSON text
  double time = 0;  // by the server's clock
  std::string id;   // by which the client names it each time that it sends it; empty when it doesn't

  bool Has(std::string_view name) const;
  /// The field's value; empty when it wasn't sent.
  std::string Field(std::string_view name) const;
  /// "club/sign-sponsor sponsor_id=3 skip=0": the path and what only this request says.
  std::string InWords() const;
};

/// A way to answer other than the usual one.
struct Fault {
  /// Exactly this status and body, good or bad.
  static Fault Reply(int status, std::string body);
  /// This status with the API's error body, {"status": 403, …}.
  static Fault Status(int status);
  /// Status 200 and a body that is no JSON.
  static Fault Garbage();
  static Fault EmptyBody();
  /// A maintenance notice. `message` is one term or several joined by "||"; empty leaves it out.
  static Fault Maintenance(std::string message = {});
  static Fault Deprecated(int minVersion = 1000031);
  /// The request takes effect, but the connection ends after half of the reply's body.
  static Fault Cut();
  /// The connection ends without a word, and the request has no effect.
  static Fault Drop();
  /// The usual answer, `seconds` later by the server's clock.
  static Fault Late(double seconds);
  /// The request takes effect at once, and its reply leaves `seconds` later by the server's clock.
  static Fault LateReply(double seconds);
  /// No answer until the client hangs up or the path is mended.
  static Fault Never();
  /// The request goes astray: it has no effect, and isn't answered even once the path is mended.
  static Fault Lost();
  /// The request takes effect, and its reply goes astray in the same way.
  static Fault LostReply();
  /// The request takes effect, and the reply's body is what `alter` makes of it, on one of the server's threads.
  static Fault Altered(std::function<std::string(const std::string& body)> alter);

  /// This fault, `seconds` later by the server's clock.
  Fault After(double seconds) const;

  enum class Kind { Usual, Reply, Cut, Drop };
  Kind kind = Kind::Usual;
  int status = 200;
  std::string body;
  double delay = 0;
  double replyDelay = 0;
  bool outlastsMending = false;
  std::function<std::string(const std::string&)> alter;
};

/// What shapes a world, from `seed` to `luck`, counts only when one is made: a saved one stays as it is.
struct Options {
  std::uint32_t seed = 1;
  /// None: the machine's clock.
  Clock clock;
  /// A token never seen before gets the home team (see `SampleServer::AddTeam`) and isn't answered as a new device.
  bool adoptUnknownTokens = false;
  /// The two small letters of the one that a new team is offered first. Empty: any.
  std::string country;
  /// Another point of the game to start at (server/world/Scenes.h). An unknown name throws.
  std::string scene;
  /// "win" or "lose": how the played teams' coming tournament matches end. Anything else but empty throws.
  std::string luck;
  /// Where the world is kept from one run to the next. Empty: it ends with the server.
  std::string saveFolder;
  /// Takes one line for each save that is set aside or can't be written. The server's threads call it too.
  std::function<void(const std::string&)> log = [](const std::string&) {};
};

/// A stand-in for the game's API, content host, push service and connectivity check, on a free loopback port. It
/// listens from its construction to its destruction. Every method may be called from any thread.
class SampleServer {
 public:
  static constexpr int kAlways = std::numeric_limits<int>::max();

  explicit SampleServer(Options options = {});
  ~SampleServer();

  /// Every path of the API that it answers, sorted.
  static std::vector<std::string> ApiPaths();

  std::string ApiUrl() const;           // http://127.0.0.1:port/api/
  std::string ContentUrl() const;       // http://127.0.0.1:port/content/
  std::string PushUrl() const;          // http://127.0.0.1:port/push/api/
  std::string ConnectivityUrl() const;  // http://127.0.0.1:port/generate_204

  /// The clock it was given plus all winding.
  double Now() const;
  void Wind(double seconds);
  /// Once this returns the former clock is never called again. None: the machine's clock.
  void SetClock(Clock clock);

  /// What it was asked, oldest first. Here and below `path` is spelled as in `Request`; a final "*" stands for any
  /// rest.
  std::vector<Request> Requests(std::string_view path = "*") const;
  void ForgetRequests();

  /// Answers the next `times` requests for `path` with `fault`. Faults for one path take their turns in the order
  /// given.
  void Answer(std::string path, Fault fault, int times = kAlways);
  /// Answers about `share` (0 to 1) of the requests for `path` with an error status, garbage, an empty body or a broken
  /// connection. The same seed gives the same sequence.
  void FailAtRandom(std::string path, double share, std::uint32_t seed);
  /// Takes back the faults given for `path`. Requests held for it are answered now.
  void Mend(std::string_view path = "*");
  /// How many requests it is holding on purpose: their time hasn't come and their client still waits.
  int HeldCount() const;

  /// Puts a file on the content host, under a name such as "userguide/ladder.png".
  void PutFile(std::string name, std::string bytes);
  /// Lets `afterFiles` more downloads through and cuts all later ones half-way, until `Mend("content/*")`.
  void CutOffContentHost(int afterFiles = 0);

  /// Gives `token` an established team and returns its id. The first token gets the home team, which is the same on
  /// every run with one seed; each further one gets another. A known token keeps its team.
  std::int64_t AddTeam(const std::string& token);
  /// A copy of all that it knows (server/world/World.h).
  World Snapshot() const;
  /// Runs `change` on the world while no request is served. It must not call the server.
  void Change(const std::function<void(World&)>& change);
  /// The body of the usual reply to an API path, without a connection, a fault or an entry in the log.
  std::string Ask(std::string path, Fields fields);

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace server
