import QtQuick
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property SkillingTaskStatsPopup viewModel

    component Line: Item {
        id: line
        required property Widget widget
        required property string icon

        visible: widget.visible
        width: parent.width
        // Rounded to whole pixels, because the line at the bottom would otherwise not be drawn.
        implicitHeight: Math.ceil(text.height) + 16

        GIcon { y: 6; name: line.icon; size: 22; color: Theme.muted }
        GText { id: text; x: 36; y: 8; width: parent.width - x; widget: line.widget; wrapMode: Text.Wrap }
        GLine { y: parent.height - 1; width: parent.width; height: 1; color: Theme.disabledLine }
    }

    popup: viewModel
    title: viewModel.titleText

    Item {
        implicitHeight: Math.max(picture.height, lines.height)

        GSlot { id: picture; widget: view.viewModel.taskImage; width: 72; height: 72; hoverEnabled: false; focusPolicy: Qt.NoFocus }
        Column {
            id: lines
            x: 92
            width: parent.width - x

            Line { widget: view.viewModel.experience; icon: "progression" }
            Line { widget: view.viewModel.items; icon: "knapsack" }
            Line { widget: view.viewModel.gold; icon: "two-coins" }
            Line { widget: view.viewModel.materials; icon: "swap-bag" }
            Line { widget: view.viewModel.runsOut; icon: "stopwatch" }
            Line { widget: view.viewModel.levelsUp; icon: "upgrade" }
        }
    }
}
