import QtQuick
import Game.ui

/// Something new waits there.
GBox {
    y: 2
    width: 10
    height: 10
    radius: 5
    color: Theme.lamp
}
