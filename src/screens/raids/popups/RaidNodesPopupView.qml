pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPopup {
    id: view
    required property RaidNodesPopup viewModel

    popup: viewModel
    caption: qsTr("raid_nodes")
    frameWidth: 960

    Flickable {
        id: strip
        readonly property ScrollRect widget: view.viewModel.strip
        readonly property int arrowWidth: 20 ///< Width of the arrow after each phase except the last.
        /// Fits seven phases into the window. With more, the strip scrolls.
        readonly property int phaseWidth: Math.max(96, Math.min(124, (width + arrowWidth) / phases.count - arrowWidth))

        implicitHeight: phaseRow.height
        contentWidth: phaseRow.width - arrowWidth
        contentHeight: height
        interactive: contentWidth > width
        clip: interactive
        boundsBehavior: Flickable.StopAtBounds
        onContentXChanged: widget.position = Qt.point(contentX, 0)
        Component.onCompleted: widget.setView(strip)

        Connections {
            target: strip.widget
            function onPositionChanged() {
                const wanted = Math.max(0, Math.min(strip.contentWidth - strip.width, strip.widget.position.x))
                if (strip.contentX !== wanted) // Assigning `contentX` would stop a swipe.
                    strip.contentX = wanted
            }
        }
        Row {
            id: phaseRow
            Repeater {
                id: phases
                model: view.viewModel.phases
                RowLayer { width: strip.phaseWidth + strip.arrowWidth }
            }
        }
    }
}
