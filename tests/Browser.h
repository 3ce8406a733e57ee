#pragma once

#include <QObject>
#include <QUrl>

#include <string>
#include <vector>

/// Stands in for the player's browser, and remembers what it was asked to open.
class Browser : public QObject
{
    Q_OBJECT

public:
    Browser();
    ~Browser() override;

    std::vector<std::string> Opened;

    Q_INVOKABLE void open(const QUrl &address) { Opened.push_back(address.toString().toStdString()); }
};
