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
        // Only a prize that is no amount needs the official form, which would drop separators and dollar signs.
        officialTourId: root.isPrize && root.fees.prize === 0 ? root.fees.officialId : 0
        prizeHeading: root.fees.prizeHeading
        description: root.fees.prizeDescription
    }
}
