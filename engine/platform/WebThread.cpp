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

/// A transfer as the library runs it.
class Exchange {
 public:
  Exchange(CURLM* multi, std::shared_ptr<Transfer> transfer) : multi_(multi), transfer_(std::move(transfer)) {
    SetUpConnection(transfer_->request);
    SetUpMessage(transfer_->request);
    curl_multi_add_handle(multi_, easy_);
  }
  Exchange(const Exchange&) = delete;

  ~Exchange() {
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
      reply = {.error = tooLarge_ ? "Reply too large" : curl_easy_strerror(result)};
      return;
    }
    long status = 0;
    curl_easy_getinfo(easy_, CURLINFO_RESPONSE_CODE, &status);
    reply.status = static_cast<int>(status);
    for (curl_header* header = nullptr; (header = curl_easy_nextheader(easy_, CURLH_HEADER, -1, header));)
      reply.headers.emplace_back(header->name, header->value);
    if (status >= 400)
      reply.error = Format("HTTP status {0}", status);
    else if (transfer_->request.parseJson)
      Parse(reply);
  }

 private:
  void SetUpConnection(const WebRequest& request) {
    curl_easy_setopt(easy_, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy_, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy_, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(easy_, CURLOPT_PROTOCOLS_STR, "https,http");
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
    curl_easy_setopt(easy_, CURLOPT_POSTFIELDS, request.body.data());
    curl_easy_setopt(easy_, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
    if (request.method != "POST") curl_easy_setopt(easy_, CURLOPT_CUSTOMREQUEST, request.method.c_str());
  }

  /// Counts what is left after unpacking, so a small reply can't swell past the cap.
  static size_t Receive(char* bytes, size_t, size_t count, Exchange* exchange) {
    std::string& body = exchange->transfer_->reply.body;
    exchange->tooLarge_ = body.size() + count > exchange->transfer_->request.maxReplyBytes;
    if (exchange->tooLarge_) return 0;
    body.append(bytes, count);
    return count;
  }

  static void Parse(WebReply& reply) {
    try {
      reply.json = ParseJson(reply.body);
    } catch (const std::exception& failure) {
      reply.jsonError = failure.what();
    }
  }

  CURLM* multi_;
  CURL* easy_ = curl_easy_init();
  curl_slist* headers_ = nullptr;
  std::shared_ptr<Transfer> transfer_;
  bool tooLarge_ = false;
  bool ended_ = false;
};

CURLM* NewMulti() {
  [[maybe_unused]] static const CURLcode once = curl_global_init(CURL_GLOBAL_DEFAULT);
  return curl_multi_init();
}

}  // namespace

class WebThread::Worker {
 public:
  ~Worker() {
    stopping_ = true;
    Wake();
    thread_.join();
    exchanges_.clear();
    curl_multi_cleanup(multi_);
  }

  void Add(std::shared_ptr<Transfer> transfer) {
    ++running_;
    const std::lock_guard lock(mutex_);
    arrivals_.push_back(std::move(transfer));
  }

  void Wake() { curl_multi_wakeup(multi_); }
  int RunningCount() const { return running_; }

  void WaitForNews(std::chrono::microseconds longest) {
    std::unique_lock lock(mutex_);
    newsCame_.wait_for(lock, longest, [this] { return std::exchange(hasNews_, false); });
  }

 private:
  void Run() {
    while (!stopping_) {
      TakeArrivals();
      Advance();
      RetireThoseOver();
      curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
    }
  }

  void TakeArrivals() {
    const std::lock_guard lock(mutex_);
    for (auto& transfer : std::exchange(arrivals_, {})) exchanges_.emplace_back(multi_, std::move(transfer));
  }

  void Advance() {
    int left = 0;
    curl_multi_perform(multi_, &left);
    while (const CURLMsg* message = curl_multi_info_read(multi_, &left))
      if (message->msg == CURLMSG_DONE) Exchange::Of(message->easy_handle).End(message->data.result);
  }

  void RetireThoseOver() {
    for (auto exchange = exchanges_.begin(); exchange != exchanges_.end();) {
      if (!exchange->IsOver()) {
        ++exchange;
        continue;
      }
      const std::shared_ptr<Transfer> transfer = exchange->GetTransfer();
      exchange = exchanges_.erase(exchange);
      Announce(*transfer);
    }
  }

  void Announce(Transfer& transfer) {
    const std::lock_guard lock(mutex_);
    transfer.finished = true;
    --running_;
    hasNews_ = true;
    newsCame_.notify_all();
  }

  CURLM* multi_ = NewMulti();
  std::list<Exchange> exchanges_;  // the thread's alone
  std::atomic<int> running_ = 0;
  std::atomic<bool> stopping_ = false;

  std::mutex mutex_;
  std::condition_variable newsCame_;
  std::vector<std::shared_ptr<Transfer>> arrivals_;
  bool hasNews_ = false;

  std::thread thread_{&Worker::Run, this};  // last, so that all it uses is there
};

WebThread::WebThread() : worker_(std::make_unique<Worker>()) {}

WebThread::~WebThread() = default;

std::shared_ptr<Transfer> WebThread::Start(WebRequest request, std::string authoritiesFile) {
  std::shared_ptr<Transfer> transfer(new Transfer{std::move(request), std::move(authoritiesFile)});
  worker_->Add(transfer);
  worker_->Wake();
  return transfer;
}

void WebThread::Abort(Transfer& transfer) {
  transfer.aborted = true;
  worker_->Wake();
}

int WebThread::RunningCount() const { return worker_->RunningCount(); }

void WebThread::WaitForNews(std::chrono::microseconds longest) { worker_->WaitForNews(longest); }

}  // namespace engine
