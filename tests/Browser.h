#pragma once

#include <string>
#include <vector>

#include "engine/DesktopBrowser.h"

/// Replaces the web browser. Records the addresses that the game opens.
class Browser : public DesktopBrowser
{
public:
    std::vector<std::string> Opened;

    void open(const QUrl &address) override { Opened.push_back(address.toString().toStdString()); }
};
