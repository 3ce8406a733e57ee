pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.app

Item {
    id: view
    required property Game viewModel
    property alias phone: stage.phone
    readonly property Stage sceneStage: viewModel.stage as Stage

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

        ViewLayer { z: 0; anchors.fill: parent; viewModel: view.viewModel.background }
        // Contains the pages and popups. It ends above the message bar, so that the bar does not cover them. Only their
        // empty margin reaches into the bar.
        Item {
            z: 1
            width: parent.width
            height: parent.height - Theme.messageBarHeight + Theme.gap

            Layers { z: 0; model: view.sceneStage.layers }
            ViewLayer { z: 1; anchors.fill: parent; viewModel: view.viewModel.popups }
        }
        Layers { z: 2; model: view.sceneStage.toasts }
        ViewLayer { z: 3; anchors.fill: parent; viewModel: view.viewModel.serverUpdate }
    }
}
