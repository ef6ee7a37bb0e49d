/*
 * Fills the dialog's two texts from the attempts recorded so far: one gets a count for each time
 * range, the other lists the attempts under range headings.
 */
#include "game/net/APICallStatsTest_Modal.h"

#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/net/APICallStatManager.h"

namespace vexa {

DESCRIBE_COMPONENT(APICallStatsTest_Modal, Modal, countList, overview)

namespace {

struct Group {
  const char* name;
  float fromSeconds;
  float belowSeconds;
};

// Each range includes its lower bound and excludes its upper one, so a call of exactly 5 seconds
// counts under "5-10" alone.
constexpr Group kGroups[] = {{"0-1", 0, 1},     {"1-5", 1, 5},     {"5-10", 5, 10},
                             {"10-15", 10, 15}, {"15-30", 15, 30}, {">30", 30, std::numeric_limits<float>::infinity()}};

std::string LineOf(const APICallStats& call) {
  return Format("api url : {0} | time : {1} | code : {2} | retry count : {3} | success : {4}\n", call.apiFunction,
                call.callbackTime, call.responseCode, call.retryCount, call.callSucceded ? "True" : "False");
}

}  // namespace

void APICallStatsTest_Modal::Start() {
  std::string counts, calls;
  for (const Group& group : kGroups) {
    std::vector<std::string> lines;
    for (const APICallStats& call : APICallStatManager::Instance()->Stats())
      if (call.callbackTime >= group.fromSeconds && call.callbackTime < group.belowSeconds)
        lines.push_back(LineOf(call));
    counts += Format("{0} seconds : {1}\n", group.name, lines.size());
    // A range without calls keeps its count line but gets no heading. Comparing addresses tells
    // the table's first row, which goes without the line break before its heading.
    if (!lines.empty())
      calls += Format("{0}{1} seconds:\n{2}", &group == kGroups ? "" : "\n", group.name, Join(lines, ""));
  }
  countList->SetPlainText(counts);
  overview->SetPlainText(calls);
}

}  // namespace vexa
