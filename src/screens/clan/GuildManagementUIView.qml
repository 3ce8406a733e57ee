pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

Column {
    id: view
    required property GuildManagementUI viewModel

    spacing: Theme.gap

    GToggle { width: view.width; widget: view.viewModel.recruiting; text: qsTr("recruiting") }
    GDropDown { width: view.width; widget: view.viewModel.category; Accessible.name: qsTr("category") }
    Setting { field: view.viewModel.minimumTotalLevel; button: view.viewModel.setMinimumTotalLevel; label: qsTr("total_level_of_applicants") }
    Setting { field: view.viewModel.language; button: view.viewModel.setLanguage; label: qsTr("language") }
    GButton { width: view.width; widget: view.viewModel.setRecruitmentMessage; text: qsTr("set_clan_recruitment_message") }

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
