pragma ComponentBehavior: Bound
import QtQuick
import Game.debug
import Game.ui

GPopup {
    id: view
    required property DebugToolsPopup viewModel

    popup: viewModel
    caption: qsTr("debug_tools")
    frameWidth: 760

    Item {
        id: body
        // Every tab has the same height, so that the window does not change its size.
        implicitHeight: Math.min(view.maxContentHeight, 520)

        ViewLayer { id: strip; viewModel: view.viewModel.tabs; width: body.width; height: 41 }
        Repeater {
            model: [view.viewModel.logs, view.viewModel.items, view.viewModel.skills, view.viewModel.upgrades, view.viewModel.account, view.viewModel.quests]
            ViewLayer {
                required property ViewModel modelData
                viewModel: modelData
                y: strip.height + Theme.gap
                width: body.width
                height: body.height - y
            }
        }
    }
}
