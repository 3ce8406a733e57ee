pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GList {
    id: view
    required property ClanPartyMembers viewModel

    model: viewModel.members
    delegate: MemberRowView {
        required property MemberRow row
        viewModel: row
        width: view.availableWidth
        showHovered: false // a click does nothing
    }
    Accessible.name: qsTr("members")
}
