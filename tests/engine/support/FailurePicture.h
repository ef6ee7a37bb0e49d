#pragma once

namespace engine {

/// Saves the screen as it stands, named after the running test, under build/failures/, and prints where.
void SaveFailurePicture();

}  // namespace engine
