#pragma once

#include "remote/records/helptipinfodto.h"

namespace mj {

/// The tips of the server, in the language of the user.
class HelpTipsInfoModel
{
public:
    explicit HelpTipsInfoModel(RecordList<HelpTipInfoDTO> tips = {})
        : m_tips(std::move(tips))
    {
    }

    const RecordList<HelpTipInfoDTO>& tips() const { return m_tips; }
    void setTips(const RecordList<HelpTipInfoDTO>& tips) { m_tips = tips; }
    /// Any tip that fits the screen (one of HelpTipInfoScreen) and the rule variant; none if none does.
    std::shared_ptr<HelpTipInfoDTO> getRandomTip(int screen, int gameType) const;

private:
    RecordList<HelpTipInfoDTO> m_tips;
};

}
