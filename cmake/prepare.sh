# What ./play and ./check have in common.

say()
{
    printf '\n== %s\n' "$*"
}

install_packages()
{
    local wanted missing
    wanted=$(sed 's/#.*//' packages.txt)
    # shellcheck disable=SC2086
    missing=$(comm -23 <(printf '%s\n' $wanted | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' $wanted 2>/dev/null | sed -n 's/^installed //p' | sort -u))
    [ -z "$missing" ] && return

    say "Installing" $missing
    local root=()
    [ "$(id -u)" = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -qq
    # shellcheck disable=SC2086
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing
}

# build FOLDER [TARGET | -DOPTION=VALUE]...
build()
{
    local folder=$1 options=() targets=()
    shift
    for word in "$@"; do
        case "$word" in
            -D*) options+=("$word") ;;
            *) targets+=(--target "$word") ;;
        esac
    done
    say "Building in $folder"
    [ -f "$folder/build.ninja" ] ||
        cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-16 "${options[@]}" --log-level=WARNING
    cmake --build "$folder" "${targets[@]}"
}
