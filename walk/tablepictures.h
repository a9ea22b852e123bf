#pragma once

#include <QString>

/// Plays scripted deals on the table and leaves a picture of each step in the folder, seen from all four
/// seats.
void takeTablePictures(const QString& folder, bool detailsOnly);
