#pragma once

#include <QList>

#include <algorithm>

namespace mj {

/// What the server told once for all avatars: in which group each element is drawn.
struct Remember {
    struct Element {
        int Id;
        int Group;
    };
    static inline QList<Element> ElementsProprietes;

    /// -1 when nothing is known of the element.
    static int getGroupOfElement(int id) { return find(&Element::Id, id, &Element::Group); }
    /// The first element of the group, else -1.
    static int getIDofElementByGroup(int group) { return find(&Element::Group, group, &Element::Id); }

private:
    static int find(int Element::* key, int value, int Element::* wanted)
    {
        const auto found = std::find_if(ElementsProprietes.begin(), ElementsProprietes.end(),
                                        [=](const Element& element) { return element.*key == value; });
        return found == ElementsProprietes.end() ? -1 : *found.*wanted;
    }
};

}
