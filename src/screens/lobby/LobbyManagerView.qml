pragma ComponentBehavior: Bound

import QtQuick
import Game.ui
import Game.lobby

// The lobby, which is the game's start screen. The visible menu has the keyboard focus.
FocusScope {
    id: view
    required property LobbyManager viewModel

    readonly property int margin: Theme.phone ? Theme.groupGap : 24

    Component.onCompleted: forceActiveFocus()

    Row {
        x: Theme.phone ? view.width - width - view.margin : 72
        y: Theme.phone ? 12 : 36
        scale: Theme.phone ? 0.6 : 1
        transformOrigin: Item.TopRight
        spacing: 4

        GIcon { anchors.verticalCenter: parent.verticalCenter; name: "old-lantern"; size: 76; color: Theme.accent }
        GText { height: 84; verticalAlignment: Text.AlignVCenter; text: "Skarvelin"; font: Theme.logo }
    }

    Repeater {
        model: view.viewModel.parts

        ViewLayer {
            required property ViewModel modelData
            anchors.fill: parent
            viewModel: modelData
            focus: modelData.active
        }
    }

    // Messages such as the build number. On a phone they are at the top, because the menus leave no space beside the
    // buttons.
    Row {
        x: (!Theme.phone ? bottomButtons.x - Theme.gap : debugTools.visible ? debugTools.x : view.width - view.margin) - width
        y: Theme.phone ? debugTools.y : bottomButtons.y

        Notice { widget: view.viewModel.databaseLoading; text: qsTr("loading_database_data"); busy: true }
        Notice { visible: !view.viewModel.databaseLoading.visible; text: view.viewModel.buildNumber.text }
    }
    Grid {
        id: bottomButtons
        anchors { right: parent.right; bottom: parent.bottom; margins: view.margin }
        columns: Theme.phone ? 1 : 2
        spacing: Theme.gap

        Row {
            spacing: Theme.gap

            GButton {
                width: Theme.phone ? language.width - settings.width - Theme.gap : implicitWidth
                widget: view.viewModel.patchNotes
                text: qsTr("patch_notes")
                Accessible.name: Theme.accessibleName([text, bubble.visible ? qsTr("something_new") : ""])

                Rectangle {
                    id: bubble
                    visible: view.viewModel.newPatchNotes.visible
                    x: parent.width - 10
                    y: -4
                    width: 14
                    height: 14
                    radius: 7
                    color: Theme.accent
                    border { width: 2; color: Theme.topBar }
                }
            }
            GButton {
                id: settings
                widget: view.viewModel.settings
                icon.name: "settings"
                width: 52
                Accessible.name: qsTr("settings")

                GHint { text: qsTr("settings") }
            }
        }
        GDropDown { id: language; widget: view.viewModel.language; icon.name: "earth-africa-europe"; width: 192 }
    }
    GButton {
        id: debugTools
        anchors { right: parent.right; top: parent.top; margins: view.margin; topMargin: Theme.phone ? 68 : view.margin }
        widget: view.viewModel.debugTools
        kind: "icon"
        icon.name: "debug tools"
        text: qsTr("debug_tools")
    }

    component Notice: Rectangle {
        id: notice
        property Widget widget: null
        property alias text: noticeText.text
        property bool busy: false

        visible: !widget || widget.visible
        width: noticeContent.width + 28
        height: 44
        radius: Theme.radius
        color: Theme.panel

        Row {
            id: noticeContent
            anchors.centerIn: parent
            spacing: Theme.gap

            RadialLoadingAnimation { visible: notice.busy; size: 20 }
            GText { id: noticeText; anchors.verticalCenter: parent.verticalCenter; font: Theme.note; color: Theme.muted }
        }
    }
}
