/*
 * Hashes text with OpenSSL's one-shot digest call and spells the result in hexadecimal.
 */
#include "game/net/MD5Helper.h"

#include <openssl/evp.h>

#include <span>
#include <stdexcept>

namespace vexa {

std::string MD5Helper::MD5Hash(std::string_view text) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (!EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr))
    throw std::runtime_error("The MD5 digest is not available");

  constexpr std::string_view kDigits = "0123456789abcdef";
  std::string hash;
  // The high half comes first: byte 58 gives 58 / 16 = 3 and 58 % 16 = 10, so "3a".
  for (const unsigned char byte : std::span(digest, size)) hash += {kDigits[byte / 16], kDigits[byte % 16]};
  return hash;
}

}  // namespace vexa
