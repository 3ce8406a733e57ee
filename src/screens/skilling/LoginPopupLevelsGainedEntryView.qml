import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

RowLayout {
    id: view
    required property LoginPopupLevelsGainedEntry viewModel

    spacing: Theme.gap

    GIcon { widget: view.viewModel.gain; size: 34; iconPalette: "honey"; Layout.preferredWidth: size; Layout.preferredHeight: size }
    GText { widget: view.viewModel.gain; font: Theme.bold; textColor: Theme.info; Layout.fillWidth: true }
}
