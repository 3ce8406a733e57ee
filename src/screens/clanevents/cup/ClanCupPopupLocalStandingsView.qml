import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanCupPopupLocalStandings screen

    GSegments {
        id: kinds
        width: 260
        GChoice { widget: view.screen.skilling; text: qsTr("skilling") }
        GChoice { widget: view.screen.combat; text: qsTr("combat") }
    }
    GText {
        anchors { left: kinds.right; leftMargin: Theme.groupGap; right: parent.right; verticalCenter: kinds.verticalCenter }
        widget: view.screen.previousCupCreditsReceived
        font: Theme.bold
        horizontalAlignment: Text.AlignRight
        fitted: true
    }
    ClanCupList {
        anchors { fill: parent; topMargin: kinds.height + Theme.gap; bottomMargin: foot.height + Theme.gap }
        model: view.screen.entries
    }
    ClanCupFooter { id: foot; tab: view.screen }
}
