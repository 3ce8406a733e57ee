pragma ComponentBehavior: Bound
import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property GroupApplicationsPopup viewModel

    popup: viewModel
    caption: qsTr("group_applications")

    Column {
        id: list

        GText { width: list.width; widget: view.viewModel.noApplications; text: qsTr("no_group_applications"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater {
            model: view.viewModel.applicants
            RowLayer { width: list.width; GMisclickGuard {} }
        }
    }
}
