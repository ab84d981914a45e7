/*
 * Shows the host of the server in use beside a button that returns to the default one, and nothing
 * while both are the same.
 */
import { KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { signInProblem } from "../authWording";
import { returnToDefaultServer } from "../endpointSwitch";
import { useServerInUse } from "../useServerInUse";
import styles from "./form.module.css";

/** Names the server while it isn't the brand's own, and leads back to that one. */
export const ServerInUse = () => {
  const services = useServices();
  const { host, origin } = new URL(useServerInUse());
  const { saving, save } = useForm({
    about: ["server"],
    fleeting: true,
    blank: {},
    save: () => returnToDefaultServer(services),
    failed: signInProblem,
  });
  if (origin === new URL(services.endpoint.defaultEndpoint).origin) return null;
  return (
    <p className={styles.aside}>
      <bdi>{host}</bdi>
      <KsButton look="text" busy={saving} onClick={() => void save()}>
        {S.rstHostDefault}
      </KsButton>
    </p>
  );
};
