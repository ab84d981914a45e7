/*
 * Turns cameras and recordings into the short texts that the pages show.
 */
import { S } from "@/generated/S";
import { dateText, twoDigits } from "@/utils/format";
import { clamp, round } from "@/utils/round";
import type { CameraInfo, CamRecording } from "./CamerasApi";

/** `video` says whether the server has live video. */
export const statusLine = ({ enabled, stream, record }: CameraInfo, video: boolean): string => {
  // Switched off hides the rest, even where `record` is true.
  if (!enabled) return S.camOff;
  const status = stream?.live ? S.camStreaming : video && S.camIdle;
  return [status, record && S.camRecording].filter(Boolean).join(" · ");
};

/**
 * Shows at least one minute: 20 seconds round to 0 and become 1, while 90 become 2.
 */
export const clipLabel = ({ start, duration }: CamRecording): string =>
  `${dateText(start, "time24")} · ${S.camMinutes(clamp(round(duration / 60), 1, 9999))}`;

/** A place in a clip: 1:05. */
export const positionText = (seconds: number): string =>
  `${Math.trunc(seconds / 60)}:${twoDigits(Math.trunc(seconds % 60))}`;
