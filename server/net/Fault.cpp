#include "server/SampleServer.h"
#include "server/wire/Api.h"

namespace server {
namespace {

constexpr double kForEver = std::numeric_limits<double>::infinity();

Fault OfKind(Fault::Kind kind) {
  Fault fault;
  fault.kind = kind;
  return fault;
}

}  // namespace

Fault Fault::Reply(int status, std::string body) { return {Kind::Reply, status, std::move(body)}; }

Fault Fault::Status(int status) { return Reply(status, ErrorBody(status)); }

Fault Fault::Garbage() { return Reply(200, "<html><head><title>Oops</title></head><body>{\"data\": \xFF</body>"); }

Fault Fault::EmptyBody() { return Reply(200, ""); }

Fault Fault::Maintenance(std::string message) {
  Json notice = {{"backup", true}};
  if (!message.empty()) notice["backup_message"] = std::move(message);
  return Reply(200, notice.dump());
}

Fault Fault::Deprecated(int minVersion) {
  return Reply(200, Json{{"version_deprecated", true}, {"min_version", minVersion}}.dump());
}

Fault Fault::Cut() { return OfKind(Kind::Cut); }

Fault Fault::Drop() { return OfKind(Kind::Drop); }

Fault Fault::Late(double seconds) { return Fault().After(seconds); }

Fault Fault::LateReply(double seconds) { return {.replyDelay = seconds}; }

Fault Fault::Never() { return Late(kForEver); }

Fault Fault::Lost() { return {.delay = kForEver, .outlastsMending = true}; }

Fault Fault::LostReply() { return {.replyDelay = kForEver, .outlastsMending = true}; }

Fault Fault::Altered(std::function<std::string(const std::string&)> alter) { return {.alter = std::move(alter)}; }

Fault Fault::After(double seconds) const {
  Fault later = *this;
  later.delay = seconds;
  return later;
}

}  // namespace server
