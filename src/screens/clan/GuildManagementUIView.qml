pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

Column {
    id: view
    required property GuildManagementUI screen

    spacing: Theme.gap

    GToggle { width: view.width; widget: view.screen.recruiting; text: qsTr("recruiting") }
    GDropDown { width: view.width; widget: view.screen.category; Accessible.name: qsTr("category") }
    Setting { field: view.screen.minimumTotalLevel; button: view.screen.setMinimumTotalLevel; label: qsTr("total_level_of_applicants") }
    Setting { field: view.screen.language; button: view.screen.setLanguage; label: qsTr("language") }
    GButton { width: view.width; widget: view.screen.setRecruitmentMessage; text: qsTr("set_clan_recruitment_message") }

    component Setting: Column {
        id: setting
        property TextField field: null
        property Widget button: null
        property string label

        spacing: 4

        GText { width: view.width; text: setting.label; font: Theme.smallBold; textColor: Theme.muted; wrapMode: Text.Wrap; readAloud: false }
        Row {
            spacing: Theme.gap

            GField { width: view.width - setButton.width - Theme.gap; widget: setting.field; replaceOnInput: true; Accessible.name: setting.label }
            GButton { id: setButton; widget: setting.button; text: qsTr("set") }
        }
    }
}
