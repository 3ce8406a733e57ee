pragma ComponentBehavior: Bound
import QtQuick
import Game.inventory
import Game.ui

GPopup {
    id: view
    required property InventoryManagementPopup viewModel

    popup: viewModel
    frameWidth: Theme.phone ? 960 : 520
    title: viewModel.title

    Column {
        id: content
        spacing: Theme.phone ? Theme.gap : 12

        GText { width: content.width; text: qsTr("how_to_order_categories"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }

        // Fills the first column from top to bottom, then the next one.
        Grid {
            id: grid
            flow: Grid.TopToBottom
            columns: Theme.phone ? 4 : 2
            rows: Math.ceil(list.count / columns)
            columnSpacing: Theme.gap
            rowSpacing: Theme.phone ? Theme.gap : 4

            Repeater {
                id: list
                model: view.viewModel.entries

                Item {
                    id: entry
                    required property ItemCategoryEntry row
                    required property int index

                    width: Math.floor((content.width - (grid.columns - 1) * grid.columnSpacing) / grid.columns)
                    height: Theme.phone ? Theme.touchSize : 30
                    z: drag.active ? 1 : 0
                    activeFocusOnTab: true

                    Component.onCompleted: row.title.setView(entry)
                    Keys.onUpPressed: view.viewModel.step(index, -1)
                    Keys.onDownPressed: view.viewModel.step(index, 1)

                    Accessible.role: Accessible.ListItem
                    Accessible.name: row.title.text
                    Accessible.description: qsTr("carry_category_by_keyboard")

                    function movePanelToPointer() {
                        const pointer = drag.centroid.scenePosition
                        const position = entry.mapFromItem(null, pointer)
                        panel.x = position.x - drag.grabOffset.x
                        panel.y = position.y - drag.grabOffset.y
                    }
                    onXChanged: if (drag.active) movePanelToPointer()
                    onYChanged: if (drag.active) movePanelToPointer()

                    GSurface {
                        id: panel
                        width: entry.width
                        height: entry.height
                        fillColor: drag.active ? Theme.activeFill : pointer.hovered ? Theme.hoverBright : Theme.hover
                        borderColor: drag.active ? Theme.accent : "transparent"
                        borderWidth: drag.active ? 2 : 0
                        radius: Theme.innerRadius
                        shadow: drag.active ? "glow" : ""

                        GText {
                            anchors { fill: parent; leftMargin: 10; rightMargin: 8; bottomMargin: Theme.undersideHeight }
                            verticalAlignment: Text.AlignVCenter
                            text: entry.row.title.text
                            font: Theme.label
                            shrinkToFit: true
                            readAloud: false
                        }
                        GFocusRing { visible: entry.activeFocus; cornerRadius: Theme.innerRadius }
                    }
                    HoverHandler { id: pointer; cursorShape: Qt.OpenHandCursor }
                    DragHandler {
                        id: drag
                        property point grabOffset ///< where the pointer grabbed the entry, relative to the entry

                        target: null
                        dragThreshold: 4
                        grabPermissions: PointerHandler.CanTakeOverFromAnything
                        onActiveChanged: {
                            if (active) {
                                grabOffset = entry.mapFromItem(null, centroid.scenePressPosition)
                                entry.row.title.beginDrag()
                            } else {
                                entry.row.title.endDrag(null)
                                panel.x = panel.y = 0
                            }
                        }
                        onCentroidChanged: {
                            if (!active)
                                return
                            entry.movePanelToPointer()
                            const pointerInPopup = entry.mapToItem(view, entry.mapFromItem(null, centroid.scenePosition))
                            entry.row.title.drag(pointerInPopup)
                        }
                    }
                }
            }
        }
        Flow {
            width: content.width
            spacing: 12

            GToggle {
                id: save
                width: Theme.phone ? 270 : content.width
                widget: view.viewModel.saveOrder
                text: qsTr("save_category_order")
            }
            GActions {
                width: Theme.phone ? content.width - save.width - 12 : content.width
                back { widget: view.viewModel.resetCategories; text: qsTr("reset_categories") }
                action { widget: view.viewModel.sort; text: qsTr("sort_now"); icon.name: "sort" }
            }
        }
    }
}
