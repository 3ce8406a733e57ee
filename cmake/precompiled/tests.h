// What most tests include, on top of game.h.
#include <gtest/gtest.h>

#include <QHttpServer>
#include <QQuickItem>
#include <QQuickView>
