import QtQuick
import Game.player
import Game.ui

/// Animates one received item or amount of experience.
Item {
    id: view
    required property ReceivedEntry viewModel

    readonly property Widget content: viewModel.content
    property real riseProgress: content.value
    property real alpha: content.alpha

    Behavior on riseProgress {
        enabled: view.content.visible
        NumberAnimation { duration: view.content.animationSeconds * 1000; easing.type: Easing.OutCubic }
    }
    Behavior on alpha {
        enabled: view.content.visible
        NumberAnimation { duration: view.content.animationSeconds * 1000; easing.type: Easing.InCubic }
    }

    implicitWidth: content.visible ? row.width : 0

    Row {
        id: row
        visible: view.content.visible
        y: Math.round(4 * (1 - view.riseProgress))
        spacing: 4
        opacity: Math.round(view.alpha * 20) / 20 // Fades in 20 steps, because each step renders a frame.

        GIcon { widget: view.viewModel.icon; size: 18 }
        GText { anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.amount; text: "+" + widgetText; font: Theme.noteBold }
    }
}
