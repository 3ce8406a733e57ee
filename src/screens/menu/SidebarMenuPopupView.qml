import QtQuick
import Game.ui
import Game.menu

GPopup {
    id: view
    required property SidebarMenuPopup viewModel

    component Entry: GRow {
        width: parent.width
        Accessible.role: Accessible.MenuItem
        Accessible.checkable: false
    }

    popup: viewModel
    caption: qsTr("menu")
    frameWidth: 372
    inCorner: true

    // The arrow keys move the focus like the Tab key, also from the close button or if nothing in the menu
    // has the focus.
    Keys.onUpPressed: Window.activeFocusItem.nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)
    Keys.onDownPressed: Window.activeFocusItem.nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)

    Column {
        Entry { widget: view.viewModel.registerAccount; icon.name: "register"; text: qsTr("register") }
        Entry {
            widget: view.viewModel.chat
            icon.name: "chat"
            text: qsTr("chat")
            note: view.viewModel.chatMark.visible ? qsTr("something_new") : ""
        }
        Entry { widget: view.viewModel.boost; icon.name: "upgrade"; text: qsTr("experience_boost") }
        Entry { widget: view.viewModel.achievements; icon.name: "medal"; text: qsTr("achievements") }
        Entry { widget: view.viewModel.leaderboards; icon.name: "leaderboards"; text: qsTr("leaderboards") }
        Entry { widget: view.viewModel.clanCup; icon.name: "clan cup"; text: qsTr("clan_cup") }
        Entry { widget: view.viewModel.community; icon.name: "members"; text: qsTr("community") }
        Entry { widget: view.viewModel.twoFactorAuthentication; icon.name: "phone"; text: qsTr("two_factor_authentication") }
        Entry { widget: view.viewModel.settings; icon.name: "settings"; text: qsTr("settings") }
        Entry { widget: view.viewModel.debugTools; icon.name: "debug tools"; text: qsTr("debug_tools") }
        Entry { widget: view.viewModel.logOut; icon.name: "leave"; text: qsTr("log_out") }
    }
}
