#pragma once

#include "remote/record.h"

namespace mj {

/// The scores of the marathon, as the server sent them.
class TourScoreResultsModel
{
public:
    explicit TourScoreResultsModel(ListOf<QVariant> list = nullptr)
        : m_list(std::move(list))
    {
    }
    const ListOf<QVariant>& list() const { return m_list; }

private:
    ListOf<QVariant> m_list;
};

}
