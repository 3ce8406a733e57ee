import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

/// The common layout of the lobby's menus: a panel with a title, and the children in a column below it.
Item {
    id: root

    required property LobbyMenu menu
    property alias title: heading.text
    property int panelWidth: 416
    default property alias content: column.data

    readonly property alias panel: panel

    Component.onCompleted: menu.panel.setView(panel)

    GPanel {
        id: panel
        x: Theme.phone ? Theme.groupGap : 72
        y: Theme.phone ? Math.round((root.height - height) / 2) : Math.min(148, root.height - height - Theme.gap)
        width: root.panelWidth
        height: column.height + 40

        Accessible.role: Accessible.Form
        Accessible.name: root.title

        ColumnLayout {
            id: column
            x: 24
            y: 16
            width: parent.width - 48
            spacing: 10

            GText { id: heading; font: Theme.title; Layout.fillWidth: true }
        }
    }
}
