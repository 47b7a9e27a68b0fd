/*
 * Holds two health notices as plain seed data, with title and body given three times through
 * words(): traditional, simplified, English. The vaccination notice is to be signed with a
 * password, while the menu leaves its state and deadline to the usual values. Marks in braces,
 * such as {weekday+28} and {school}, are replaced by dates and the origin, so they must stand
 * alike in all three languages.
 */
import { words } from '../../words';
import type { NoticeSeed } from '../seed';

/**
 * The mark counts from publication, not from today: published 5 days ago, {weekday+28} is the
 * first school day from 23 days ahead. With endsIn at 20, signing closes at least 3 days before
 * the doctor comes, so change daysAgo, endsIn and the mark together.
 */
export const fluVaccination: NoticeSeed = {
  title: words('流感疫苗接種安排', '流感疫苗接种安排', 'Flu vaccination at school'),
  category: 'health',
  daysAgo: 5,
  endsIn: 20,
  state: 'unsign',
  needsPassword: true,
  attachments: ['timetable.pdf'],
  body: words(
    `<p>各位家長：</p><p>外展醫生將於 {weekday+28} 到校為學生接種流感疫苗。各班時間見附件。</p>
<p style="color:#c0392b"><b>如孩子當日發燒，請勿讓他接種。</b></p>
<p>疫苗資料可瀏覽 <a href="https://health.example/flu">衛生資訊網</a>，或致電 <a href="tel:25550123">2555 0123</a>。簽署時須輸入帳號密碼。</p>`,
    `<p>各位家长：</p><p>外展医生将于 {weekday+28} 到校为学生接种流感疫苗。各班时间见附件。</p>
<p style="color:#c0392b"><b>如孩子当日发烧，请勿让他接种。</b></p>
<p>疫苗资料可浏览 <a href="https://health.example/flu">卫生资讯网</a>，或致电 <a href="tel:25550123">2555 0123</a>。签署时须输入账号密码。</p>`,
    `<p>Dear parents,</p><p>A doctor comes to school on {weekday+28} to vaccinate the children against the flu. The attached timetable has the time of each class.</p>
<p style="color:#c0392b"><b>A child with a fever cannot be vaccinated on that day.</b></p>
<p>More about the vaccine stands on the <a href="https://health.example/flu">health pages</a>; or call <a href="tel:25550123">2555 0123</a>. Signing asks for your password.</p>`,
  ),
};

/**
 * Names no state: one situation uses it as it is, another sets 'unsign' over it, and a state
 * written here would change the first.
 */
export const lunchMenu: NoticeSeed = {
  title: words('下月午餐餐單', '下月午餐餐单', "Next month's lunch menu"),
  category: 'health',
  daysAgo: 0,
  body: words(
    `<h3>下月午餐</h3><p><img src="{school}/shelf/lunch.jpg" alt="一碟午餐" width="800"></p>
<table border="1" width="900"><tr><th>星期一</th><th>星期二</th><th>星期三</th><th>星期四</th><th>星期五</th></tr>
<tr><td>蒸魚飯</td><td>番茄意粉</td><td>雞絲粥</td><td>豆腐蔬菜飯</td><td>南瓜湯麵</td></tr>
<tr><td>蘋果</td><td>香蕉</td><td>橙</td><td>梨</td><td>提子</td></tr></table>
<p><span style="font-size:11pt">所有菜式均少鹽少糖，不含果仁。</span></p>`,
    `<h3>下月午餐</h3><p><img src="{school}/shelf/lunch.jpg" alt="一碟午餐" width="800"></p>
<table border="1" width="900"><tr><th>星期一</th><th>星期二</th><th>星期三</th><th>星期四</th><th>星期五</th></tr>
<tr><td>蒸鱼饭</td><td>番茄意大利面</td><td>鸡丝粥</td><td>豆腐蔬菜饭</td><td>南瓜汤面</td></tr>
<tr><td>苹果</td><td>香蕉</td><td>橙</td><td>梨</td><td>葡萄</td></tr></table>
<p><span style="font-size:11pt">所有菜式均少盐少糖，不含果仁。</span></p>`,
    `<h3>Lunch next month</h3><p><img src="{school}/shelf/lunch.jpg" alt="A plate of lunch" width="800"></p>
<table border="1" width="900"><tr><th>Monday</th><th>Tuesday</th><th>Wednesday</th><th>Thursday</th><th>Friday</th></tr>
<tr><td>Steamed fish with rice</td><td>Pasta with tomatoes</td><td>Chicken congee</td><td>Tofu, vegetables and rice</td><td>Noodles in pumpkin soup</td></tr>
<tr><td>Apple</td><td>Banana</td><td>Orange</td><td>Pear</td><td>Grapes</td></tr></table>
<p><span style="font-size:11pt">All dishes are low in salt and sugar, and free of nuts.</span></p>`,
  ),
};
