/*
 * Checks that a file's path turns into a URL and back without loss, for plain folders, Qt
 * resources and packaged assets, and that a web address yields no path.
 */
#include "settings/device/fileaddress.h"

#include <gtest/gtest.h>

namespace mj {

TEST(FileAddress, AFileInAFolderOrAPackageIsFoundAgainByItsAddress)
{
    // Unless # and ? were percent-encoded, a URL parser would end the path there and take the rest
    // for a fragment or a query.
    const std::pair<const char*, const char*> cases[] = {
        {"/opt/client/data/a.png", "file:///opt/client/data/a.png"},
        {":/data/skins/a #1.png", "qrc:/data/skins/a%20%231.png"},
        {"assets:/data/what?.png", "assets:/data/what%3F.png"},
    };
    for (const auto& [path, address] : cases) {
        EXPECT_EQ(addressOfFile(path).toEncoded(), address);
        EXPECT_EQ(fileOfAddress(QUrl::fromEncoded(address)), path);
    }
    EXPECT_TRUE(fileOfAddress(QUrl("https://example.org/data/a.png")).isEmpty());
}

}
