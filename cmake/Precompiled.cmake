# CMake would name the header too, in a form in which ccache doesn't make the path relative.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang <PCH_FILE>)

# precompiled_headers(NAME HEADERS <header>... LINKS target...): a set of precompiled headers that targets take
# with target_precompile_headers(... REUSE_FROM NAME). Libraries' headers only: ours change too often.
function(precompiled_headers name)
    cmake_parse_arguments(SET "" "" "HEADERS;LINKS" ${ARGN})
    set(nothing ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    file(CONFIGURE OUTPUT ${nothing} CONTENT "")
    add_library(${name} STATIC ${nothing})
    set_target_properties(${name} PROPERTIES AUTOMOC OFF)
    target_link_libraries(${name} PRIVATE ${SET_LINKS})
    target_precompile_headers(${name} PRIVATE ${SET_HEADERS})
    # It is of use only in the folder where it was made, so it stays out of the cache.
    set_target_properties(${name} PROPERTIES CXX_COMPILER_LAUNCHER "")
    # No two precompiled headers have the same bytes, so ccache is given this to know one by.
    file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.pch.sum
        CONTENT "${SET_HEADERS} Qt ${Qt6_VERSION} GoogleTest ${GTest_VERSION}")
endfunction()

set(CORE_HEADERS
    <QCoreApplication> <QAbstractListModel> <QDateTime> <QDebug> <QDir> <QFile> <QFuture> <QHash> <QJsonArray>
    <QJsonDocument> <QJsonObject> <QList> <QLocale> <QLoggingCategory> <QMap> <QMetaProperty> <QObject> <QPointer>
    <QRandomGenerator> <QRectF> <QRegularExpression> <QSet> <QString> <QUrl> <QVariant> <QXmlStreamReader>
    <algorithm> <array> <cmath> <deque> <functional> <map> <memory> <numbers> <optional> <vector>)
set(QUICK_HEADERS ${CORE_HEADERS}
    <QColor> <QGuiApplication> <QImage> <QPainter> <QQmlEngine> <QQuickItem> <QQuickView> <QVector3D>)

precompiled_headers(core_headers HEADERS ${CORE_HEADERS} LINKS Qt6::Core)
precompiled_headers(quick_headers HEADERS ${QUICK_HEADERS} LINKS Qt6::Quick)
