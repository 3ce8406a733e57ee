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
    }

    popup: screen
    caption: qsTr("menu")
    frameWidth: 372
    inCorner: true

    // The arrow keys move the focus like the Tab key, also from the close button or if nothing in the menu
    // has the focus.
    Keys.onUpPressed: Window.activeFocusItem.nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)
    Keys.onDownPressed: Window.activeFocusItem.nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)

    Column {
        Entry { widget: view.screen.registerAccount; icon.name: "register"; text: qsTr("register") }
        Entry {
            widget: view.screen.chat
            icon.name: "chat"
            text: qsTr("chat")
            note: view.screen.chatMark.visible ? qsTr("something_new") : ""
        }
        Entry { widget: view.screen.boost; icon.name: "upgrade"; text: qsTr("experience_boost") }
        Entry { widget: view.screen.achievements; icon.name: "medal"; text: qsTr("achievements") }
        Entry { widget: view.screen.leaderboards; icon.name: "leaderboards"; text: qsTr("leaderboards") }
        Entry { widget: view.screen.clanCup; icon.name: "clan cup"; text: qsTr("clan_cup") }
        Entry { widget: view.screen.community; icon.name: "members"; text: qsTr("community") }
        Entry { widget: view.screen.twoFactorAuthentication; icon.name: "phone"; text: qsTr("two_factor_authentication") }
        Entry { widget: view.screen.settings; icon.name: "settings"; text: qsTr("settings") }
        Entry { widget: view.screen.debugTools; icon.name: "debug tools"; text: qsTr("debug_tools") }
        Entry { widget: view.screen.logOut; icon.name: "leave"; text: qsTr("log_out") }
    }
}
