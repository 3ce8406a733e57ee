import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.inventory

RowLayout {
    id: view
    required property ItemInfo screen

    spacing: 12

    GIcon {
        widget: view.screen.image
        size: 34
        Layout.preferredWidth: size
        Layout.preferredHeight: size
        Layout.topMargin: 6
        Layout.bottomMargin: 6
    }
    GText { widget: view.screen.nameText; font: Theme.bold; Layout.fillWidth: true }
    GText { widget: view.screen.amountText; font: Theme.bold }
}
