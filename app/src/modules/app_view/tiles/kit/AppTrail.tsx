import { useId } from "react";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import type { AppBinding } from "../../design/AppBinding";
import type { AppLive } from "../../live/AppLive";
import { toNumbers } from "../../live/history";
import { useIsNear } from "../../live/TileSight";
import { useReadingAs } from "../../live/useReading";
import styles from "./AppTrail.module.css";
import { AppTrails, trailPath } from "./AppTrails";
import { useWasSeen } from "./useWasSeen";

interface Props {
  live: AppLive;
  binding: AppBinding;
}

const Line = ({ live, binding }: Props) => {
  const { data: points, error } = useLoad({ ...AppTrails.of(live, binding), enabled: useIsNear() });
  const now = useReadingAs(live, binding.key, (last) => toNumbers(binding, [[0, last?.value]])[0]?.[1]);
  const fade = useId();
  if (!points && error) return <span className={styles.failed}>{S.avHistoryFailed}</span>;
  if (!points || points.length < 2) return null;
  const line = trailPath(now === undefined ? points : [...points, now]);
  return (
    <svg viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden>
      <linearGradient id={fade} x2="0" y2="1">
        <stop stopColor="currentColor" stopOpacity={0.26} />
        <stop offset={1} stopColor="currentColor" stopOpacity={0} />
      </linearGradient>
      {/* Keeps the painted area constant, so that the engine needn't sort the page into layers again. */}
      <rect width={100} height={100} fill="transparent" />
      <path d={`${line}V100H0z`} fill={`url(#${fade})`} />
      <path d={line} className={styles.line} />
    </svg>
  );
};

/** The last six hours of a binding as a sparkline in the tile's tint. It ends in the live value, and fills its box. */
export const AppTrail = memo(({ className = "", ...props }: Props & { className?: string | undefined }) => {
  const [wasSeen, ref] = useWasSeen();
  return (
    <span ref={ref} className={`${styles.trail} ${className}`}>
      {wasSeen && props.binding.key !== undefined && <Line {...props} />}
    </span>
  );
});
