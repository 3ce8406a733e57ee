import QtQuick
import Game.ui

Item {
    property alias name: icon.name

    GIcon { id: icon; x: 100; y: 50 }
}
