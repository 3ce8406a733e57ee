import QtQuick
import Game.ui
import Game.lobby

Item {
    id: view
    required property LoginTips viewModel

    // Shown above the loading popup, which darkens the rest of the window.
    GOverlay {
        owner: view
        visible: view.viewModel.active

        GPanel {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.phone ? 12 : 96 }
            width: 560
            height: Math.max(tipIcon.height, tipText.height) + 32

            GIcon { id: tipIcon; x: 20; y: (parent.height - Theme.undersideHeight - height) / 2; name: "old-lantern"; iconPalette: "honey"; size: 36 }
            GText {
                id: tipText
                x: 72
                y: Math.round((parent.height - Theme.undersideHeight - height) / 2)
                width: parent.width - x - 24
                widget: view.viewModel.tip
                wrapMode: Text.Wrap
            }
        }
    }
}
