#!/usr/bin/env bash
# Plays the game at random and reports crashes, lost progress and other faults. See tools/Monkey/README.md
set -eu
cd "$(dirname "$0")"
. tools/libraries.sh

need_sdk
if ! output=$(dotnet build tools/Monkey -c Release --nologo -v q 2>&1); then
  echo "$output" >&2
  exit 1
fi
exec dotnet tools/Monkey/bin/Release/net10.0/Kestrune.Monkey.dll "$@"
