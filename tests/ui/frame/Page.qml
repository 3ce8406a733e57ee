import QtQuick
import Game.ui

GPage {
    id: view
    required property ContentPage viewModel
    page: viewModel

    header { level: qsTr("sample_level"); experience: qsTr("sample_experience"); value: 0.58 }

    GScroll {
        anchors.fill: parent
        Flow {
            leftPadding: 10
            topPadding: 2
            spacing: 10
            Repeater {
                model: ["copper_ore", "tin_ore", "quay_slate", "bog_iron", "sea_coal", "herring_silver", "tide_amber", "jade", "cobalt"]
                GTile {
                    required property string modelData
                    required property int index
                    picture: modelData
                    text: qsTr("sample_" + modelData)
                    note: qsTr("sample_note")
                    running: index === 3
                    value: 0.6
                    lockReason: index > 6 ? qsTr("sample_reason") : ""
                }
            }
        }
    }
}
