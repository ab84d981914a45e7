/*
 * Shows how many seats are used, and a bar where there is a limit.
 */
import { KsCard, KsLinearProgress } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import { isFull, type Quota } from "@/utils/services/brand/quota";
import styles from "./people.module.css";

export const SeatsCard = ({ seats }: { seats: Quota }) => {
  // A negative limit means no limit. A limit of 0 becomes the bar's value itself, so nothing is
  // divided by zero, and 12 used of 10 is held at 1.
  const { used, limit } = seats;
  return (
    <KsCard>
      <div className={styles.seats} data-full={isFull(seats) || undefined}>
        <p>
          <strong>{used}</strong> {limit < 0 ? S.cpNoLimit : S.cpOfLimit(limit)}
        </p>
        {limit >= 0 && (
          <KsLinearProgress label={S.coSeats(used, limit)} value={limit && clamp(used / limit, 0, 1)} />
        )}
      </div>
    </KsCard>
  );
};
