import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

RowLayout {
    id: view
    required property LoginPopupLevelsGainedEntry screen

    spacing: Theme.gap

    GIcon { widget: view.screen.gain; size: 34; pigment: "honey"; Layout.preferredWidth: size; Layout.preferredHeight: size }
    GText { widget: view.screen.gain; font: Theme.bold; tone: Theme.info; Layout.fillWidth: true }
}
