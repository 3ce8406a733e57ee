import QtQuick
import Game.ui

Row {
    required property ViewModel viewModel
    GButton { kind: "icon"; icon.name: "round-potion"; text: qsTr("sample_potions") }
    GButton { kind: "icon"; icon.name: "scroll-unfurled"; text: qsTr("sample_quests") }
    GButton { kind: "icon"; icon.name: "chat-bubble"; text: qsTr("sample_chat") }
    GButton { kind: "icon"; icon.name: "hamburger-menu"; text: qsTr("sample_menu") }
}
