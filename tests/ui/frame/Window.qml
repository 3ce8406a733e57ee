import QtQuick
import Game.ui

Item {
    id: window
    required property Screen background
    required property Screen frame
    required property bool phone

    GStage {
        phone: window.phone
        ScreenLayer { anchors.fill: parent; screen: window.background }
        ScreenLayer { anchors.fill: parent; screen: window.frame }
    }
}
