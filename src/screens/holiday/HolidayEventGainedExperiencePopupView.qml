pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventGainedExperiencePopup viewModel

    readonly property bool hasExperience: viewModel.gainedExperience.visible

    popup: viewModel
    caption: qsTr("holiday_banked_experience")
    firstFocus: claim

    ColumnLayout {
        spacing: Theme.groupGap

        GText {
            text: view.hasExperience ? qsTr("holiday_experience_gained") : qsTr("holiday_no_experience_gained")
            textColor: Theme.secondaryText
            wrapMode: Text.Wrap
            Layout.fillWidth: true
        }
        Flow {
            visible: view.hasExperience
            spacing: Theme.gap
            Layout.fillWidth: true

            Repeater {
                model: view.viewModel.entries
                RowLayer { width: 112 }
            }
        }
        GButton { id: claim; widget: view.viewModel.claim; visible: view.hasExperience; text: qsTr("claim"); kind: "main"; Layout.fillWidth: true }
    }
}
