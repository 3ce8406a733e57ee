import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property AdsViewPopup viewModel

    component Line: GText {
        wrapMode: Text.Wrap
        Layout.fillWidth: true
    }

    popup: viewModel
    caption: qsTr("experience_boost")
    firstFocus: claim

    ColumnLayout {
        spacing: Theme.gap

        Line { widget: view.viewModel.status; font: Theme.largeBold }
        Line { widget: view.viewModel.benefits }
        Line { widget: view.viewModel.claimsToday; textColor: Theme.secondaryText }
        Line { widget: view.viewModel.untilReset; textColor: Theme.muted; font: Theme.note }
        RowLayout {
            spacing: 12
            Layout.topMargin: Theme.gap

            GButton { widget: view.viewModel.pause; Layout.fillWidth: true; Layout.preferredWidth: 1; Layout.preferredHeight: 44 }
            GButton { id: claim; widget: view.viewModel.claim; kind: "main"; Layout.fillWidth: true; Layout.preferredWidth: 1; Layout.preferredHeight: 44 }
        }
    }
}
