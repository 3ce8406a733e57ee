import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property AdsViewPopup screen

    component Line: GText {
        wrapMode: Text.Wrap
        Layout.fillWidth: true
    }

    popup: screen
    caption: qsTr("experience_boost")
    firstFocus: claim

    ColumnLayout {
        spacing: Theme.gap

        Line { widget: view.screen.status; font: Theme.largeBold }
        Line { widget: view.screen.benefits }
        Line { widget: view.screen.claimsToday; textColor: Theme.secondaryText }
        Line { widget: view.screen.untilReset; textColor: Theme.muted; font: Theme.note }
        RowLayout {
            spacing: 12
            Layout.topMargin: Theme.gap

            GButton { widget: view.screen.pause; Layout.fillWidth: true; Layout.preferredWidth: 1; Layout.preferredHeight: 44 }
            GButton { id: claim; widget: view.screen.claim; kind: "main"; Layout.fillWidth: true; Layout.preferredWidth: 1; Layout.preferredHeight: 44 }
        }
    }
}
