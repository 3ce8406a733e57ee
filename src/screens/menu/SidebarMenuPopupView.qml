import QtQuick
import Game.ui
import Game.menu

GPopup {
    id: view
    required property SidebarMenuPopup screen

    component Entry: GRow {
        width: parent.width
        Accessible.role: Accessible.MenuItem
        Accessible.checkable: false
        Keys.onUpPressed: nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)
        Keys.onDownPressed: nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)
    }

    popup: screen
    caption: qsTr("menu")
    frameWidth: 372
    cornered: true

    Column {
        Entry { widget: view.screen.logOut; icon.name: "leave"; text: qsTr("log_out") }
    }
}
