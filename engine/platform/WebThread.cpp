/*
 * Runs HTTP transfers with libcurl's multi interface on one thread. The frame loop queues a
 * transfer and wakes the thread, whose loop makes an Exchange of each arrival, lets curl move them
 * all on, and retires those that ended or were aborted. A reply is written without a lock, since
 * it is the thread's alone until `finished` is set; a mutex guards the queue of arrivals and the
 * news flag.
 */
#include "engine/platform/WebThread.h"

#include <curl/curl.h>

#include <condition_variable>
#include <list>
#include <mutex>
#include <thread>

#include "engine/core/Text.h"
#include "engine/platform/Url.h"

namespace engine {
namespace {

/// The open connections that requests may use again. They are closed once nobody has them any more.
using Connections = std::shared_ptr<CURLSH>;

Connections NoConnectionsYet() {
  CURLSH* share = curl_share_init();
  // No lock functions are set, so every handle that uses this share must run on the same thread.
  curl_share_setopt(share, CURLSHOPT_SHARE, CURL_LOCK_DATA_CONNECT);
  return {share, curl_share_cleanup};
}

/// A transfer as the library runs it.
class Exchange {
 public:
  Exchange(CURLM* multi, Connections connections, std::shared_ptr<Transfer> transfer)
      : multi_(multi), connections_(std::move(connections)), transfer_(std::move(transfer)) {
    SetUpConnection(transfer_->request);
    SetUpMessage(transfer_->request);
    // Added last, when all options are set.
    curl_multi_add_handle(multi_, easy_);
  }
  // Curl holds `this` as its private and callback pointer, so an exchange must stay at one
  // address; the worker keeps them in a std::list for that.
  Exchange(const Exchange&) = delete;

  ~Exchange() {
    // The handle leaves the multi before it is destroyed, and the header list goes last, as curl
    // doesn't copy it. The share is let go only after this body, when no handle uses it.
    curl_multi_remove_handle(multi_, easy_);
    curl_easy_cleanup(easy_);
    curl_slist_free_all(headers_);
  }

  static Exchange& Of(CURL* easy) {
    Exchange* exchange = nullptr;
    curl_easy_getinfo(easy, CURLINFO_PRIVATE, &exchange);
    return *exchange;
  }

  const std::shared_ptr<Transfer>& GetTransfer() const { return transfer_; }
  bool IsOver() const { return ended_ || transfer_->aborted; }

  void End(CURLcode result) {
    ended_ = true;
    WebReply& reply = transfer_->reply;
    if (result != CURLE_OK) {
      // Replaces the whole reply, so half a body is dropped. A refusal goes first, because curl
      // would only say that a callback failed.
      reply = {.error = refusal_ ? refusal_ : curl_easy_strerror(result)};
      return;
    }
    long status = 0;
    curl_easy_getinfo(easy_, CURLINFO_RESPONSE_CODE, &status);
    reply.status = static_cast<int>(status);
    // The -1 asks for the last request of a redirect chain, so the headers of the redirects
    // themselves are left out.
    for (curl_header* header = nullptr; (header = curl_easy_nextheader(easy_, CURLH_HEADER, -1, header));)
      reply.headers.emplace_back(header->name, header->value);
    // An error status keeps its body and headers, but the body isn't parsed.
    if (status >= 400)
      reply.error = Format("HTTP status {0}", status);
    else if (transfer_->request.parseJson)
      Parse(reply);
  }

 private:
  void SetUpConnection(const WebRequest& request) {
    curl_easy_setopt(easy_, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy_, CURLOPT_NOSIGNAL, 1L);
    // Hanging up doesn't wait for a host's name that is still being looked up.
    curl_easy_setopt(easy_, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(easy_, CURLOPT_SHARE, connections_.get());
    curl_easy_setopt(easy_, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy_, CURLOPT_PROTOCOLS_STR, "https,http");
    // A redirect may only lead to https, even where the first address was plain http.
    curl_easy_setopt(easy_, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(easy_, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy_, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(easy_, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(easy_, CURLOPT_SSL_VERIFYHOST, 2L);
    if (const std::string& file = transfer_->authoritiesFile; !file.empty())
      curl_easy_setopt(easy_, CURLOPT_CAINFO, file.c_str());
    if (IsLoopbackUrl(request.url)) curl_easy_setopt(easy_, CURLOPT_PROXY, "");
  }

  void SetUpMessage(const WebRequest& request) {
    // Without this empty header, a large body would first wait for the server's leave.
    headers_ = curl_slist_append(nullptr, "Expect:");
    for (const auto& [name, value] : request.headers)
      headers_ = curl_slist_append(headers_, (name + ": " + value).c_str());
    curl_easy_setopt(easy_, CURLOPT_HTTPHEADER, headers_);
    curl_easy_setopt(easy_, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(easy_, CURLOPT_WRITEFUNCTION, &Exchange::Receive);
    curl_easy_setopt(easy_, CURLOPT_WRITEDATA, this);
    if (request.method == "GET") return;
    curl_easy_setopt(easy_, CURLOPT_PREREQFUNCTION, &Exchange::CheckRedirect);
    curl_easy_setopt(easy_, CURLOPT_PREREQDATA, this);
    // Curl keeps this pointer and copies nothing; the body lives as long as the exchange, which
    // holds the transfer.
    curl_easy_setopt(easy_, CURLOPT_POSTFIELDS, request.body.data());
    curl_easy_setopt(easy_, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
    // The body has already made it a POST. Another method, such as PUT, only changes the verb and
    // still sends the body.
    if (request.method != "POST") curl_easy_setopt(easy_, CURLOPT_CUSTOMREQUEST, request.method.c_str());
  }

  /// Asked before each request of a chain of redirects. What was meant for one host is no other's business.
  static int CheckRedirect(Exchange* exchange, char*, char*, int, int) {
    const char* url = nullptr;
    curl_easy_getinfo(exchange->easy_, CURLINFO_EFFECTIVE_URL, &url);
    // The first request of a chain passes too, since it is compared with its own address.
    if (IsSameServer(url, exchange->transfer_->request.url)) return CURL_PREREQFUNC_OK;
    exchange->refusal_ = "Redirected to another server";
    return CURL_PREREQFUNC_ABORT;
  }

  /// Counts what is left after unpacking, so a small reply can't swell past the cap.
  static size_t Receive(char* bytes, size_t, size_t count, Exchange* exchange) {
    std::string& body = exchange->transfer_->reply.body;
    // With a cap of 100 and 90 bytes read, 16 more make 106 and are refused. Taking fewer bytes
    // than offered makes curl end the transfer, and End() then reports the refusal.
    if (body.size() + count > exchange->transfer_->request.maxReplyBytes) {
      exchange->refusal_ = "Reply too large";
      return 0;
    }
    body.append(bytes, count);
    return count;
  }

  static void Parse(WebReply& reply) {
    // An exception that left the thread would end the process. The reply still counts as a
    // success; only `jsonError` tells of the bad text.
    try {
      reply.json = ParseJson(reply.body);
    } catch (const std::exception& failure) {
      reply.jsonError = failure.what();
    }
  }

  CURLM* multi_;
  Connections connections_;
  CURL* easy_ = curl_easy_init();
  curl_slist* headers_ = nullptr;
  std::shared_ptr<Transfer> transfer_;
  const char* refusal_ = nullptr;  // why it was ended from here
  bool ended_ = false;
};

CURLM* NewMulti() {
  // Initialized once per process, by whoever makes the first multi handle.
  [[maybe_unused]] static const CURLcode once = curl_global_init(CURL_GLOBAL_DEFAULT);
  return curl_multi_init();
}

}  // namespace

class WebThread::Worker {
 public:
  // The flag is set before the wake-up, so the loop sees it when its poll returns. The exchanges
  // go while `multi_` still exists, because each removes itself from it. Transfers cut off here
  // are never marked finished.
  ~Worker() {
    stopping_ = true;
    Wake();
    thread_.join();
    exchanges_.clear();
    curl_multi_cleanup(multi_);
  }

  void Add(std::shared_ptr<Transfer> transfer) {
    // Counted before the thread can see it, so the count covers a transfer from its start and
    // can't be lowered too early.
    ++running_;
    const std::lock_guard lock(mutex_);
    arrivals_.push_back(std::move(transfer));
  }

  /// When a network changes, every connection of before falls silent, and each would cost a request its patience.
  void Abort(Transfer& transfer) {
    const std::lock_guard lock(mutex_);
    transfer.aborted = true;
    // Under the lock, `finished` can't change meanwhile. A transfer that had already finished
    // casts no doubt on the connections.
    connectionsAreSuspect_ = connectionsAreSuspect_ || !transfer.finished;
  }

  // Unlike the rest of the multi interface, this may be called from another thread.
  void Wake() { curl_multi_wakeup(multi_); }
  int RunningCount() const { return running_; }

  void WaitForNews(std::chrono::microseconds longest) {
    std::unique_lock lock(mutex_);
    // News from before the call ends the wait at once. Several finished transfers may share one
    // flag, so callers must look at the transfers themselves.
    newsCame_.wait_for(lock, longest, [this] { return std::exchange(hasNews_, false); });
  }

 private:
  void Run() {
    while (!stopping_) {
      TakeArrivals();
      Advance();
      RetireThoseOver();
      // Sleeps until a socket stirs, curl has a timer due, Wake() is called or a second has
      // passed. A wake-up from before the poll isn't lost: it makes the poll return at once.
      curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
    }
  }

  void TakeArrivals() {
    const std::lock_guard lock(mutex_);
    // Done before the arrivals are taken, so that they get the new share. Exchanges already
    // running keep the old one alive until they end.
    if (std::exchange(connectionsAreSuspect_, false)) connections_ = NoConnectionsYet();
    for (auto& transfer : std::exchange(arrivals_, {}))
      exchanges_.emplace_back(multi_, connections_, std::move(transfer));
  }

  void Advance() {
    int left = 0;
    curl_multi_perform(multi_, &left);
    // End() only records the outcome; destroying the handle is left to RetireThoseOver().
    while (const CURLMsg* message = curl_multi_info_read(multi_, &left))
      if (message->msg == CURLMSG_DONE) Exchange::Of(message->easy_handle).End(message->data.result);
  }

  void RetireThoseOver() {
    for (auto exchange = exchanges_.begin(); exchange != exchanges_.end();) {
      if (!exchange->IsOver()) {
        ++exchange;
        continue;
      }
      // Keeps the transfer alive past its exchange. Erasing comes before the announcement, so
      // whoever sees `finished` knows that curl has let go of the request.
      const std::shared_ptr<Transfer> transfer = exchange->GetTransfer();
      exchange = exchanges_.erase(exchange);
      Announce(*transfer);
    }
  }

  void Announce(Transfer& transfer) {
    // Without the lock, a waiter that had just checked the flag could fall asleep and miss the
    // news. Once `finished` is set, the frame loop may move the reply away, so the thread must not
    // touch it again.
    const std::lock_guard lock(mutex_);
    transfer.finished = true;
    --running_;
    hasNews_ = true;
    newsCame_.notify_all();
  }

  // Comes before the share, since NewMulti() also initializes the library.
  CURLM* multi_ = NewMulti();
  // These two are the thread's alone.
  Connections connections_ = NoConnectionsYet();
  std::list<Exchange> exchanges_;
  std::atomic<int> running_ = 0;
  std::atomic<bool> stopping_ = false;

  std::mutex mutex_;
  std::condition_variable newsCame_;
  std::vector<std::shared_ptr<Transfer>> arrivals_;
  bool connectionsAreSuspect_ = false;
  bool hasNews_ = false;

  std::thread thread_{&Worker::Run, this};  // last, so that all it uses is there
};

WebThread::WebThread() : worker_(std::make_unique<Worker>()) {}

// Defined here because the header only declares Worker, and unique_ptr needs the whole type to
// delete it.
WebThread::~WebThread() = default;

std::shared_ptr<Transfer> WebThread::Start(WebRequest request, std::string authoritiesFile) {
  std::shared_ptr<Transfer> transfer(new Transfer{std::move(request), std::move(authoritiesFile)});
  // Queued first, then woken: the other way round, the loop could look too early and sleep on.
  worker_->Add(transfer);
  worker_->Wake();
  return transfer;
}

void WebThread::Abort(Transfer& transfer) {
  worker_->Abort(transfer);
  worker_->Wake();
}

int WebThread::RunningCount() const { return worker_->RunningCount(); }

void WebThread::WaitForNews(std::chrono::microseconds longest) { worker_->WaitForNews(longest); }

}  // namespace engine
