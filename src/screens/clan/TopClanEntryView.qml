import QtQuick
import Game.clan
import Game.ui

Rectangle {
    id: view
    required property TopClanEntry viewModel

    readonly property bool singleRow: width > 180 ///< shows the name and the button side by side
    /// False if the medal must be hidden to make space for the text of the button.
    readonly property bool showsMedal: !singleRow && apply.implicitContentWidth + 16 <= width - 48

    implicitHeight: singleRow ? 53 : 92
    radius: Theme.radius
    color: Theme.raised

    GText {
        x: 6
        width: (view.singleRow ? apply.x : parent.width) - 12
        height: view.singleRow ? parent.height : apply.y
        widget: view.viewModel.name
        font: Theme.smallBold
        shrinkToFit: true
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }
    GIcon { visible: view.showsMedal && view.viewModel.medal.visible; x: 8; anchors.verticalCenter: apply.verticalCenter; widget: view.viewModel.medal; size: 28 }
    GButton { id: apply; x: view.singleRow ? parent.width - Math.min(implicitWidth, parent.width * 0.4) - 6 : view.showsMedal ? 42 : 6; y: parent.height - height - 6; width: parent.width - x - 6; widget: view.viewModel.apply; text: qsTr("apply") }
}
