import QtQuick
import Game.ui
import Game.inventory

/// A row with an item's picture, name and amount.
Item {
    id: view
    required property ItemInfo viewModel

    implicitWidth: name.x + name.implicitWidth + Theme.groupGap + amount.implicitWidth + 12
    implicitHeight: 46

    GIcon { x: 10; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.image; size: 34 }
    GText { id: name; x: 56; width: amount.x - x - Theme.gap; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.nameText; font: Theme.bold; shrinkToFit: true }
    GText { id: amount; anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter } widget: view.viewModel.amountText; font: Theme.bold }
    GLine { x: 8; y: parent.height - 1; width: parent.width - 16; height: 1; color: Theme.disabledLine }
}
