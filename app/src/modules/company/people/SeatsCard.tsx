import { KsCard, KsLinearProgress } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import styles from "./people.module.css";
import { Seats } from "./Person";

export const SeatsCard = ({ seats }: { seats: Seats }) => {
  const { used, limit } = seats;
  return (
    <KsCard>
      <div className={styles.seats} data-full={Seats.areFull(seats) || undefined}>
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
