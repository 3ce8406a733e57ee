pragma ComponentBehavior: Bound
import QtQuick
import Game.settings
import Game.ui

GPopup {
    id: view
    required property SettingsPopup viewModel

    popup: viewModel
    caption: qsTr("settings")
    frameWidth: 760

    Item {
        id: body
        // Every tab has the same height, so that the window does not change its size.
        implicitHeight: Math.min(view.maxContentHeight, 440)

        ViewLayer { id: strip; viewModel: view.viewModel.tabs; width: body.width; height: 41 }
        Repeater {
            model: view.viewModel.panels
            // Leaves space for focus rings on the left and for the scroll bar on the right.
            RowLayer { x: -6; y: strip.height; width: body.width + 24; height: body.height - y }
        }
    }
}
