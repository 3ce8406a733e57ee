import QtQuick
import Game.ui

Item {
    required property ViewModel viewModel
    implicitWidth: 200
    implicitHeight: 36
    GText { text: "Ysolde Farrow"; font: Theme.bold }
    GText { y: 18; text: qsTr("sample_total_level"); font: Theme.note; color: Theme.muted }
}
