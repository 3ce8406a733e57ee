import QtQuick
import Game.ui

/// Thin lines, borders and text fields at many positions.
Item {
    GStage {
        Rectangle { anchors.fill: parent; color: "black" }
        Repeater {
            model: 17

            Item {
                id: place
                required property int index
                x: 37 * index
                y: 37 * index

                GLine { width: 29; color: "white" }
                GBox { y: 5; width: 29; height: 23; borderColor: "white"; borderWidth: 1 }
                GField {
                    y: 32
                    width: 29
                    height: 23
                    Component.onCompleted: { background.color = "black"; background.borderColor = "white" }
                }
            }
        }
    }
}
