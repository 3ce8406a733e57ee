pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.app

Item {
    id: view
    required property Game screen
    property alias phone: stage.phone
    readonly property Stage sceneStage: screen.stage as Stage

    component Layers: Item {
        property alias model: rows.model
        anchors.fill: parent

        Repeater {
            id: rows
            RowLayer { anchors.fill: parent }
        }
    }

    GStage {
        id: stage

        ScreenLayer { z: 0; anchors.fill: parent; screen: view.screen.background }
        Layers { z: 1; model: view.sceneStage.layers }
        ScreenLayer { z: 2; anchors.fill: parent; screen: view.screen.popups }
        Layers { z: 3; model: view.sceneStage.notices }
        ScreenLayer { z: 4; anchors.fill: parent; screen: view.screen.serverUpdate }
    }
}
