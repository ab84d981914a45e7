/*
 * Puts the values of a local update into words: image sizes and titles, the countdown, sign-in
 * problems and warnings. These are pure functions without state, so they can be called while
 * rendering.
 */
import { twoDigits } from "@/utils/format";
import { S } from "@/generated/S";
import type { FirmwareImage } from "../image/FirmwareImage";
import type { UpdateWarning } from "../image/updateWarnings";
import type { DeviceStatus, SignInResult } from "./deviceReplies";

const megabyte = 1024 * 1024;

/**
 * 1,572,864 bytes give "1.5 MB". Below a megabyte it rounds up, so 1,025 bytes give "2 KB" and a
 * tiny file doesn't show as 0.
 */
export const sizeText = (bytes: number): string =>
  bytes >= megabyte ? `${(bytes / megabyte).toFixed(1)} MB` : `${Math.ceil(bytes / 1024)} KB`;

export const imageTitle = ({ project, version }: FirmwareImage): string => `${project} v${version}`;

/** A build can be told to leave its date out. */
export const imageDetail = ({ builtAt, size }: FirmwareImage): string =>
  [builtAt && S.lupBuilt(builtAt), sizeText(size)].filter(Boolean).join(" · ");

/**
 * Expects whole seconds: 125 splits into 2 minutes and 5 seconds.
 */
export const countdownText = (seconds: number): string =>
  S.lupExpiresIn(`${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`);

/**
 * Meant for failures: "ok" and "approve" would also get the text for an unreachable device.
 */
export const signInProblem = (result: SignInResult): string => {
  if (result.outcome === "lockedOut") return S.lupLockedOut(result.retryAfter);
  return result.outcome === "wrongPassword" ? S.lupWrongPassword : S.lupUnreachable;
};

export const warningText = (
  warning: UpdateWarning,
  { project }: FirmwareImage,
  { board, fw }: DeviceStatus,
  lockReason = "",
): string =>
  ({
    otherProduct: S.lupWarnProduct(project),
    otherBoard: S.lupWarnBoard(board),
    sameVersion: S.lupWarnSame(fw),
    older: S.lupWarnOlder,
    locked: `${S.lupWarnLocked} ${lockReason}`.trim(),
  })[warning];
