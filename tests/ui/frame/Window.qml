import QtQuick
import Game.ui

Item {
    id: window
    required property list<QtObject> screens
    required property bool phone

    GStage {
        phone: window.phone

        Repeater {
            model: window.screens
            ScreenLayer { required property Screen modelData; anchors.fill: parent; screen: modelData }
        }
    }
}
