import QtQuick
import Game.ui

/// Shows the damage of a hit, or a miss.
Item {
    id: marker

    property int amount: 0
    property bool miss: amount === 0

    implicitWidth: 52
    implicitHeight: 52

    Accessible.role: Accessible.StaticText
    Accessible.name: amount

    GIcon { y: 2; visible: !marker.miss; name: "star"; size: 52; color: Qt.darker(Theme.health, 1.9) }
    GIcon { visible: !marker.miss; name: "star"; size: 52; color: Theme.health }
    Rectangle {
        visible: marker.miss
        anchors.centerIn: parent
        width: 44
        height: 44
        radius: 22
        color: Theme.miss
        border { width: 2; color: Theme.missEdge }
    }
    GText {
        anchors.centerIn: parent
        text: marker.amount
        font: Theme.marker
        color: "white"
        style: Text.Raised
        styleColor: Theme.darkest
        readAloud: false
    }
}
