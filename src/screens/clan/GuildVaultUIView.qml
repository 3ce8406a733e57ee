pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Game.clan
import Game.ui

/// Gold and slots at the top, items below.
Item {
    id: view
    required property GuildVaultUI viewModel

    readonly property int slotSize: 60
    readonly property int spacing: 6
    readonly property int columns: Math.max(1, Math.floor((width - 10 + spacing) / (slotSize + spacing)))

    GButton { id: gold; widget: view.viewModel.gold; icon.name: "gold"; Accessible.name: Theme.accessibleName([qsTr("gold"), text]) }
    Column {
        anchors { left: gold.right; leftMargin: Theme.groupGap; right: manage.left; rightMargin: Theme.gap; verticalCenter: gold.verticalCenter }

        GText { width: parent.width; widget: view.viewModel.usedSlots; font: Theme.bold; shrinkToFit: true }
        GText { width: parent.width; widget: view.viewModel.purchasedSlots; font: Theme.note; textColor: Theme.muted; shrinkToFit: true }
    }
    GButton { id: manage; anchors.right: parent.right; widget: view.viewModel.manage; kind: "icon"; icon.name: "sort"; text: qsTr("clan_vault_management") }
    GText { anchors.centerIn: grid; widget: view.viewModel.emptyText; text: qsTr("clan_vault_is_empty"); textColor: Theme.muted }

    GridView {
        id: grid
        anchors { fill: parent; topMargin: gold.height + Theme.gap }
        model: view.viewModel.items
        cellWidth: Math.floor((width - 10 + view.spacing) / view.columns)
        cellHeight: view.slotSize + view.spacing
        clip: contentHeight > height
        cacheBuffer: 0
        boundsBehavior: Flickable.StopAtBounds
        highlightMoveDuration: 0
        T.ScrollBar.vertical: GScrollBar {}

        GWheel { list: grid }

        Accessible.role: Accessible.List
        Accessible.name: qsTr("vault")

        delegate: RowLayer { width: view.slotSize; height: view.slotSize }
    }
}
