/*
 * Shows the current weather in one of three forms: the record if there is one, a notice with a
 * retry button if the fetch failed without one, and a loading note before either. The record is
 * tested first, so a failed refresh leaves the old weather on view, and only then is Age given the
 * time of the record.
 */
import { createElement } from "react";
import NoWeatherIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { Ks } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { round } from "@/utils/round";
import { RetryButton } from "@/widgets/page/RetryButton";
import { useWeather, weatherService } from "../weather/useWeather";
import { aqiLabel, weatherIcon, weatherLabel } from "../weather/weatherWording";
import { Age, deepFill, Line, Name, Note, Tile, Title } from "./Tile";
import styles from "./tiles.module.css";

export const WeatherTile = () => {
  // The service is here for the retry button alone; the record and the failure come from
  // useWeather.
  const service = weatherService(useServices());
  const { record, hasFailed } = useWeather();
  // Undefined without a record or without a label for its air. In the second case the line tells
  // the felt temperature, humidity and wind instead.
  const air = record && aqiLabel(record);
  return (
    <Tile fill={deepFill(Ks.palette.teal)}>
      {record ? (
        <>
          <div className={styles.sky}>
            {createElement(weatherIcon(record), { "aria-hidden": true })}
            <bdi dir="ltr">{round(record.tempC)}°</bdi>
          </div>
          <Name whole>{weatherLabel(record)}</Name>
          <Line>
            {air === undefined
              ? S.whFeels(round(record.feelsC), record.humidity, round(record.windKph))
              : S.whPm(air, record.humidity)}
          </Line>
          <Age of={hasFailed ? record.fetchedAt : undefined} />
        </>
      ) : hasFailed ? (
        <div className={styles.absent} data-load-failed>
          <NoWeatherIcon />
          <strong>{S.whWeatherUnavailable}</strong>
          <small>{S.whWeatherNeeds}</small>
          <RetryButton onRetry={() => service.current({ force: true })} />
        </div>
      ) : (
        <>
          <Title icon={weatherIcon(undefined)}>{S.whWeather}</Title>
          <Note>{S.alLoading}</Note>
        </>
      )}
    </Tile>
  );
};
