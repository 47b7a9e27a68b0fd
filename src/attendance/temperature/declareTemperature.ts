import { isUnanswered } from '../../api';
import { compactMonth } from '../../lib/days';
import { type Client, sendOnce, type SendOutcome } from '../../shell';
import { type Declaration, getTemperatureList, updateTemperature } from '../calls';

type Response = Awaited<ReturnType<typeof updateTemperature>>;

/** Declares a day's temperature. After a lost response the list tells whether this value has arrived. */
export function declareTemperature(
  client: Client,
  declaration: Declaration,
  onResponse?: (response: Response) => void,
): Promise<SendOutcome> {
  const { date, temperature } = declaration;
  const send = async () => {
    const response = await updateTemperature(client, declaration);
    onResponse?.(response);
    return response;
  };
  const hasArrived = async (present: Client) => {
    const response = await getTemperatureList(present, compactMonth(date));
    if (isUnanswered(response)) return undefined;
    const isSame = (value: string) => temperature === '' || Number(value) === Number(temperature);
    return response.ok && response.data.rows.some((row) => row.start === date && isSame(row.user_temperature));
  };
  return sendOnce(client, `temperature ${date} ${temperature}`, send, hasArrived);
}
