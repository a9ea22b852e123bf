import QtQuick
import Mahjong.Account
import Mahjong.Controls

// The three ways in on one panel. The name and the password stay where they are when the player turns from
// signing in to creating an account; only the right half changes.
Item {
    id: root
    required property MPanel host
    readonly property Login login: host.owner as Login
    readonly property bool registering: login.state === "register"
    readonly property bool free: !login.isProcessing
    readonly property real gap: Ui.isRoomy ? Theme.s3 : Theme.s2
    readonly property real padding: Ui.isRoomy ? Theme.s6 : Theme.s4

    implicitWidth: Theme.u(Ui.isRoomy ? 640 : 528)
    implicitHeight: Theme.u(Ui.isRoomy ? 336 : 284)

    PanelFrame { anchors.fill: parent }
    MouseArea {
        anchors.fill: parent
        onClicked: root.forceActiveFocus()
    }

    Column {
        id: account
        x: root.padding
        width: root.width * 0.55 - 2 * root.padding
        anchors.verticalCenter: parent.verticalCenter
        spacing: root.gap

        TextLine {
            objectName: "loginTitle"
            width: parent.width
            text: Ui.texts.value(root.registering ? "Lobby.Login.CreateAccount" : "Lobby.Login.Title")
            font.pixelSize: Theme.textXL
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Theme.textM
            font.weight: Font.Bold
            bottomPadding: Theme.s1
        }
        TextField {
            id: tiName
            objectName: "tiName"
            width: parent.width
            enabled: root.free
            field: root.login.tiName
            showsGaps: root.registering
            caption: Ui.texts.value("UI.Words.UserName")
            inputMethodHints: Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
            input.EnterKey.type: Qt.EnterKeyNext
            onAccepted: tiPassword.takeFocus()
        }
        TextField {
            id: tiPassword
            objectName: "tiPassword"
            width: parent.width
            enabled: root.free
            field: root.login.tiPassword
            showsGaps: root.registering
            caption: Ui.texts.value("UI.Words.Password")
            echoMode: TextInput.Password
            inputMethodHints: Qt.ImhSensitiveData | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
            input.EnterKey.type: Qt.EnterKeyGo
            onAccepted: {
                if (root.registering && tiEmail.text === "")
                    return tiEmail.takeFocus()
                Qt.inputMethod.hide() // qmllint disable type
                submit.clicked()
            }
        }
        TickBox {
            objectName: "cbSave"
            width: parent.width
            visible: root.login.canRemember
            enabled: root.free
            text: Ui.texts.value("Lobby.Login.RememberMe")
            checked: root.login.cbSave
            onClicked: root.login.cbSave = !root.login.cbSave
        }
        TextLine {
            width: parent.width
            visible: !root.login.canRemember
            wrapMode: Text.Wrap
            text: Ui.texts.value("Lobby.Login.CannotRemember")
            font.pixelSize: Theme.textS
            color: Theme.inkSoft
        }
        PushButton {
            id: submit
            objectName: root.registering ? "submitRegister" : "submitLogin"
            width: parent.width
            primary: true
            enabled: root.free
            busy: root.login.pendingAction === objectName
            text: Ui.texts.value(root.registering ? "Lobby.Login.CreateAccount" : "Lobby.Login.SignIn")
            onClicked: root.registering ? root.login.submitRegister() : root.login.submitLogin()
        }
    }

    Rectangle {
        id: felt
        x: root.width * 0.55
        width: root.width - x
        height: parent.height
        radius: Theme.radius
        color: Theme.felt

        Rectangle {
            width: Theme.radius
            height: parent.height
            color: parent.color
        }
        TextLine {
            x: root.padding
            height: Theme.touch
            verticalAlignment: Text.AlignVCenter
            text: root.login.mobileVersion
            font.pixelSize: Theme.u(11)
            color: Theme.ivorySoft
        }
        TileRow {
            anchors.horizontalCenter: parent.horizontalCenter
            y: (waysIn.y - height) / 2 + Theme.s1
            visible: !root.registering
            faces: ["bcs11", "bcs42", "bcs37"]
            // Whatever the texts leave.
            tileWidth: Math.min(parent.width / 4.2, (waysIn.y - Theme.s8) / 1.5)
            fan: 9
        }
        Column {
            id: waysIn
            x: root.padding
            width: parent.width - 2 * x
            anchors.bottom: parent.bottom
            anchors.bottomMargin: account.y
            spacing: root.gap

            TextLine {
                width: parent.width
                visible: root.login.state !== "normal"
                wrapMode: Text.Wrap
                horizontalAlignment: root.registering ? Text.AlignLeft : Text.AlignHCenter
                text: Ui.texts.value(root.registering ? "Lobby.Login.AlmostThere" : "Lobby.Login.NewHere")
                color: Theme.ivory
            }
            TextField {
                id: tiEmail
                objectName: "tiEmail"
                width: parent.width
                visible: root.registering
                enabled: root.free
                field: root.login.tiEmail
                caption: Ui.texts.value("UI.Words.Email")
                inputMethodHints: Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
                onAccepted: tiPassword.takeFocus()
            }
            Row {
                id: genders
                visible: root.registering
                spacing: Theme.s4
                Repeater {
                    model: [{ name: "rgGenderM", value: "male", text: "Enum.Gender.10" },
                            { name: "rgGenderF", value: "female", text: "Enum.Gender.20" }]
                    TickBox {
                        required property var modelData
                        objectName: modelData.name
                        width: Math.min(implicitWidth, (genders.parent.width - genders.spacing) / 2)
                        round: true
                        enabled: root.free
                        text: Ui.texts.value(modelData.text)
                        textColor: Theme.ivory
                        errorString: root.login.rgGender.text === "" ? root.login.rgGender.errorString : ""
                        checked: root.login.rgGender.text === modelData.value
                        onClicked: root.login.rgGender.text = modelData.value
                    }
                }
            }
            PushButton {
                objectName: root.registering ? "backToLogin" : "submitGuest"
                width: parent.width
                visible: root.registering || root.login.hwAddressAvailable
                enabled: root.free
                busy: root.login.pendingAction.startsWith("submitGuest")
                text: Ui.texts.value(root.registering ? "UI.Words.Back" : "Lobby.Login.Guest")
                onClicked: root.registering ? root.login.setCurrentState("normal") : root.login.submitGuest()
            }
            PushButton {
                objectName: "openRegister"
                width: parent.width
                visible: !root.registering
                enabled: root.free
                text: Ui.texts.value("Lobby.Login.CreateAccount")
                onClicked: root.login.setCurrentState("register")
            }
        }
        CloseButton {
            objectName: "closeButton"
            anchors.right: parent.right
            color: Theme.ivory
            visible: root.host.showCloseButton
            onClicked: root.host.closeButtonClicked()
        }
    }
}
