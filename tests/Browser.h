#pragma once

#include <string>
#include <vector>

#include "engine/DesktopBrowser.h"

/// Stands in for the player's browser, and remembers what it was asked to open.
class Browser : public DesktopBrowser
{
public:
    std::vector<std::string> Opened;

    void open(const QUrl &address) override { Opened.push_back(address.toString().toStdString()); }
};
