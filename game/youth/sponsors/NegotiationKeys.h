#pragma once

namespace vexa {

/// The device's preferences through which a negotiation reaches the contract. All are whole numbers.
struct NegotiationKeys {
  /// 100 to 120 once a deal is struck.
  static constexpr const char* kScore = "NegotiationScore";
  static constexpr const char* kSkipped = "NegotiationSkipped";
  /// Until it is 1, a signature opens the negotiation.
  static constexpr const char* kPlayed = "NegotiationGamePlayed";
  /// Whose deal is negotiated. With another sponsor the result counts for nothing.
  static constexpr const char* kSponsor = "NegotiationSponsor";
  /// Which length was being signed, from 0. It counts for as long as there is a result.
  static constexpr const char* kLength = "NegotiationLength";
  /// Whether the paper has counted up to the last result.
  static constexpr const char* kAnimated = "NegotiationAnimted";
  static constexpr const char* kTutorialCompleted = "NegotiationTutorialCompleted";
  static constexpr const char* kSkipCost = "NegotiationGameSkipCost";

  /// The page option in which the result box travels, as a `Ref<Object>`.
  static constexpr const char* kResultBoxOption = "FinalDealObj";
};

}  // namespace vexa
