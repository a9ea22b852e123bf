#pragma once

#include <QString>

#include <functional>

/// Lays the things on the table that a plain deal never shows, and has a picture taken of each by its name.
/// The clock is stepped by hand.
void showTableDetails(const std::function<void(const QString& name)>& picture);
