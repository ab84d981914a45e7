import { KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { returnToDefaultServer } from "../endpointSwitch";
import { useServerInUse } from "../useServerInUse";
import { useTask } from "../useTask";
import styles from "./form.module.css";

/** Names the server while it isn't the brand's own, and leads back to that one. */
export const ServerInUse = () => {
  const services = useServices();
  const { host, origin } = new URL(useServerInUse());
  const { busy, run } = useTask();
  if (origin === new URL(services.endpoint.defaultEndpoint).origin) return null;
  return (
    <p className={styles.aside}>
      <bdi>{host}</bdi>
      <KsButton look="text" busy={busy} onClick={() => void run(() => returnToDefaultServer(services))}>
        {S.rstHostDefault}
      </KsButton>
    </p>
  );
};
