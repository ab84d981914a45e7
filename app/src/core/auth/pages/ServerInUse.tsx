import { KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { signInProblem } from "../authWording";
import { returnToDefaultServer } from "../endpointSwitch";
import { useServerInUse } from "../useServerInUse";
import styles from "./form.module.css";

/** Names the server while it isn't the brand's own, and leads back to that one. */
export const ServerInUse = () => {
  const services = useServices();
  const { host, origin } = new URL(useServerInUse());
  const leave = useAction({ run: () => returnToDefaultServer(services), failed: signInProblem });
  if (origin === new URL(services.endpoint.defaultEndpoint).origin) return null;
  return (
    <p className={styles.aside}>
      <bdi>{host}</bdi>
      <KsButton look="text" busy={leave.isBusy()} onClick={() => void leave.run()}>
        {S.rstHostDefault}
      </KsButton>
    </p>
  );
};
