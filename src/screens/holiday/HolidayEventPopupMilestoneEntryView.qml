import QtQuick
import Game.holiday
import Game.ui

Column {
    id: view
    required property HolidayEventPopupMilestoneEntry screen

    Rectangle { anchors.horizontalCenter: parent.horizontalCenter; width: 2; height: 6; color: Theme.inputBorder }
    GText {
        anchors.horizontalCenter: parent.horizontalCenter
        widget: view.screen.currencyRequired
        font: Theme.noteBold
    }
    GText {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        widget: view.screen.experienceBoost
        font: Theme.note
        textColor: Theme.info
        shrinkToFit: true
        lineHeight: 1
    }
}
