import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The entry fee of a tournament, or its prize.
FeeFieldSkin {
    id: root
    // As TournamentDataRenderer::feesOf() gives them.
    required property var fees
    property bool isPrize: false

    weight: Font.DemiBold
    host: FeeField {
        currencyType: root.isPrize ? root.fees.prizeCurrency : root.fees.entryCurrency
        value: root.isPrize ? root.fees.prize : root.fees.entryFee
        officialTourId: root.isPrize ? root.fees.officialId : 0
        prizeHeading: root.fees.prizeHeading
        description: root.fees.prizeDescription
    }
}
