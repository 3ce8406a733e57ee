import QtQuick
import Game.holiday
import Game.ui

Column {
    id: view
    required property HolidayEventPopupMilestoneEntry viewModel

    Rectangle { anchors.horizontalCenter: parent.horizontalCenter; width: 2; height: 6; color: Theme.inputBorder }
    GText {
        anchors.horizontalCenter: parent.horizontalCenter
        widget: view.viewModel.currencyRequired
        font: Theme.noteBold
    }
    GText {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        widget: view.viewModel.experienceBoost
        font: Theme.note
        textColor: Theme.info
        shrinkToFit: true
        lineHeight: 1
    }
}
