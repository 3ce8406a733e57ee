pragma ComponentBehavior: Bound
import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    id: view
    required property SettingsPopupNotificationsTab viewModel

    component Heading: GText {
        width: parent.width
        font: Theme.bold
        textColor: Theme.muted
    }

    Heading { text: qsTr("reminders_on_your_desktop") }
    GToggle { widget: view.viewModel.offlineProgress; text: qsTr("remind_when_work_ends") }
    GToggle { widget: view.viewModel.absenceReminders; text: qsTr("remind_after_days_away") }
    Heading { topPadding: Theme.gap; text: qsTr("messages_in_the_game") }
    Flow {
        id: toastSettings
        width: parent.width

        Repeater {
            model: view.viewModel.entries
            RowLayer { width: toastSettings.width / 2 }
        }
    }
}
