#pragma once

#include <QString>

/// Leaves a picture of every effect of the table at its height in the folder.
void takeEffectPictures(const QString& folder);
