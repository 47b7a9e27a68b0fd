/*
 * Holds notice seeds for school activities, written out with bodies in three languages and
 * questions that exercise the form's branches. Questions have no ids here; they are numbered and
 * typed when the seeds are made into notices. Jumps therefore name a question by its position,
 * counted from one, and moving a question means checking each goTo in the same list. The order of
 * questions and answers is also the order in which a reply has to send them.
 */
import { words } from '../../words';
import type { NoticeSeed } from '../seed';

/**
 * Two answers jump to the fourth question, the picnic: "Only for the picnic" passes over both
 * stall questions, "Sorry, no" over the choice of stalls. A question inserted before the picnic
 * means raising both goTo values to 5. "Not this time" ends the form at once. The 13 in {day+13}
 * equals daysAgo 1 plus endsIn 12, so the deadline in the text fits endsIn if days are counted
 * from publication. With a single attachment the detail record leaves out attach_file_name_list.
 */
export const funDay: NoticeSeed = {
  title: words('親子同樂日：邀請你一起來', '亲子同乐日：邀请你一起来', 'Family Fun Day: come and join us'),
  category: 'activity',
  daysAgo: 1,
  endsIn: 12,
  staffNeedNotReply: true,
  replyCanChange: true,
  attachments: ['balloons.jpg'],
  body: words(
    `<p>各位家長：</p>
<p>本校將於 <b>{weekday+17}</b> 在學校花園舉行親子同樂日，誠邀你們一家蒞臨，與孩子一起遊戲、野餐。</p>
<p><img src="{school}/shelf/balloons.jpg" alt="天空中的熱氣球" width="1600"></p>
<table border="1"><tr><th>時間</th><th>活動</th></tr>
<tr><td>10:00</td><td>孩子們的歡迎歌</td></tr><tr><td>10:30</td><td>攤位遊戲</td></tr><tr><td>12:30</td><td>草地野餐</td></tr></table>
<p>如遇雨天，活動改在禮堂舉行。請於 {day+13} 或之前簽署回條。</p>
<p>校長　周曉嵐　謹啟</p>`,
    `<p>各位家长：</p>
<p>本校将于 <b>{weekday+17}</b> 在学校花园举行亲子同乐日，诚邀你们一家莅临，与孩子一起游戏、野餐。</p>
<p><img src="{school}/shelf/balloons.jpg" alt="天空中的热气球" width="1600"></p>
<table border="1"><tr><th>时间</th><th>活动</th></tr>
<tr><td>10:00</td><td>孩子们的欢迎歌</td></tr><tr><td>10:30</td><td>摊位游戏</td></tr><tr><td>12:30</td><td>草地野餐</td></tr></table>
<p>如遇雨天，活动改在礼堂举行。请于 {day+13} 或之前签署回条。</p>
<p>校长　周晓岚　谨启</p>`,
    `<p>Dear parents,</p>
<p>On <b>{weekday+17}</b> we celebrate our Family Fun Day in the school garden. Come and play with us, and stay for the picnic!</p>
<p><img src="{school}/shelf/balloons.jpg" alt="Balloons in the sky" width="1600"></p>
<table border="1"><tr><th>Time</th><th>What happens</th></tr>
<tr><td>10:00</td><td>The children's welcome song</td></tr><tr><td>10:30</td><td>Game stalls</td></tr><tr><td>12:30</td><td>Picnic on the lawn</td></tr></table>
<p>If it rains, we meet in the hall. Please sign by {day+13}.</p>
<p>Chow Hiu Laam, Principal</p>`,
  ),
  questions: [
    {
      title: words('你們會來參加嗎？', '你们会来参加吗？', 'Will you join us?'),
      required: true,
      answers: [
        { title: words('會，一家都來', '会，一家都来', 'Yes, all of us') },
        { title: words('只來野餐', '只来野餐', 'Only for the picnic'), goTo: 4 },
        { title: words('這次不能來', '这次不能来', 'Not this time'), ends: true },
      ],
    },
    {
      title: words('可以幫忙看管攤位嗎？', '可以帮忙看管摊位吗？', 'Could you help at a game stall?'),
      required: true,
      answers: [
        { title: words('可以', '可以', 'Gladly') },
        { title: words('抱歉，不能', '抱歉，不能', 'Sorry, no'), goTo: 4 },
      ],
    },
    {
      title: words('你想幫忙哪些攤位？', '你想帮忙哪些摊位？', 'Which stalls would you like?'),
      several: true,
      answers: [
        { title: words('面部彩繪', '面部彩绘', 'Face painting') },
        { title: words('套圈圈', '套圈圈', 'Ring toss') },
        { title: words('故事角落', '故事角落', 'Story corner') },
        { title: words('我有另一個主意', '我有另一个主意', 'An idea of my own'), withText: true },
      ],
    },
    {
      title: words('你們共有多少人野餐？', '你们共有多少人野餐？', 'How many of you stay for the picnic?'),
      required: true,
      answers: [
        { title: words('兩人', '两人', 'Two') },
        { title: words('三人', '三人', 'Three') },
        { title: words('四人或以上', '四人或以上', 'Four or more'), withText: true },
      ],
    },
    { title: words('有甚麼想告訴老師？', '有什么想告诉老师？', 'Anything you would like to tell us?'), kind: 'text' },
  ],
};

/**
 * The amount 85 is also written into all three bodies, so the four places have to change together.
 * Answering "No" ends the form before the allergy question. That question is optional and takes
 * several answers, which gives REQUIRED 'N' and MULTI_ANS 'Y'; its "Something else" is the one
 * answer that takes a text. Without paidBy the detail record says 'N' for is_select_payment,
 * though the list says 'Y' because there is a fee. The attachment's name has a space, which is
 * encoded as %20 in its address.
 */
export const farmVisit: NoticeSeed = {
  title: words('蝴蝶班參觀農莊', '蝴蝶班参观农庄', 'Butterfly Class visits the farm'),
  category: 'activity',
  daysAgo: 2,
  endsIn: 7,
  state: 'unsign',
  for: ['butterfly'],
  fee: 'unpaid',
  amount: 85,
  attachments: ['packing list.docx'],
  body: words(
    `<p>各位蝴蝶班家長：</p>
<p>孩子們最近對小動物很感興趣，我們將於 <b>{weekday+14}</b> 到河邊農莊看羊、餵雞和摘菜。</p>
<ul><li>上午 9:00 由學校出發，下午 1:00 返回。</li><li>請穿運動服及波鞋，並帶備水壺。</li><li>費用：港幣 85 元，包括車費及入場費。</li></ul>
<p>所需物品載於附件。</p>`,
    `<p>各位蝴蝶班家长：</p>
<p>孩子们最近对小动物很感兴趣，我们将于 <b>{weekday+14}</b> 到河边农庄看羊、喂鸡和摘菜。</p>
<ul><li>上午 9:00 由学校出发，下午 1:00 返回。</li><li>请穿运动服及运动鞋，并带备水壶。</li><li>费用：港币 85 元，包括车费及入场费。</li></ul>
<p>所需物品载于附件。</p>`,
    `<p>Dear parents of Butterfly Class,</p>
<p>The children have been asking about animals, so on <b>{weekday+14}</b> we visit the Riverside Farm to see the goats, feed the hens and pick vegetables.</p>
<ul><li>We leave school at 9:00 and are back at 13:00.</li><li>Sports clothes and shoes, please, and a water bottle.</li><li>The fee of HK$85 covers the coach and the tickets.</li></ul>
<p>The attached list says what to pack.</p>`,
  ),
  questions: [
    {
      title: words('你同意孩子參加嗎？', '你同意孩子参加吗？', 'May your child come along?'),
      required: true,
      answers: [{ title: words('同意', '同意', 'Yes') }, { title: words('不同意', '不同意', 'No'), ends: true }],
    },
    {
      title: words('孩子對甚麼敏感？', '孩子对什么过敏？', 'Is your child allergic to anything?'),
      several: true,
      answers: [
        { title: words('花粉', '花粉', 'Pollen') },
        { title: words('動物毛髮', '动物毛发', 'Animal hair') },
        { title: words('其他', '其他', 'Something else'), withText: true },
      ],
    },
  ],
};

/**
 * The six questions come out as SCQ, FILE, MCQ, SCP, MCP and QA, so this one notice covers every
 * question type. "Only cheering" goes to question 4, past the bib photo and the equipment. In the
 * lunch question "We bring our own" has no price: it stays a NORMAL answer, and a reply choosing
 * it sends no product fields. The medal's [1, 2, 10] means at least 1, 2 to begin with and at most
 * 10. Priced answers do not make a fee, so the payment record still says is_online_payment 'N'.
 */
export const sportsDay: NoticeSeed = {
  title: words('運動日報名', '运动日报名', 'Sports day: sign your child up'),
  category: 'activity',
  daysAgo: 4,
  endsIn: 6,
  state: 'unsign',
  replyCanChange: true,
  body: words(
    `<p>各位家長：</p><p>運動日將於 {weekday+24} 在市政運動場舉行。請回答以下問題，好讓我們準備號碼布、午餐盒和小禮物。費用在當日收取。</p>`,
    `<p>各位家长：</p><p>运动日将于 {weekday+24} 在市政运动场举行。请回答以下问题，好让我们准备号码布、午餐盒和小礼物。费用在当日收取。</p>`,
    `<p>Dear parents,</p><p>Sports day is on {weekday+24} at the town's sports ground. Your answers help us to prepare the number bibs, the lunch boxes and the little presents. We collect the money on the day.</p>`,
  ),
  questions: [
    {
      title: words('孩子參加哪個項目？', '孩子参加哪个项目？', 'What will your child take part in?'),
      required: true,
      answers: [
        { title: words('袋鼠跳', '袋鼠跳', 'Kangaroo hops') },
        { title: words('親子接力', '亲子接力', 'Relay with parents') },
        { title: words('只為同學打氣', '只为同学打气', 'Only cheering'), goTo: 4 },
      ],
    },
    {
      title: words('號碼布用的照片', '号码布用的照片', 'A photo for the number bib'),
      kind: 'file',
    },
    {
      title: words('帶甚麼裝備？', '带什么装备？', 'What will you bring along?'),
      several: true,
      answers: [
        { title: words('水壺', '水壶', 'A water bottle') },
        { title: words('太陽帽', '太阳帽', 'A sun hat') },
        { title: words('其他', '其他', 'Something else'), withText: true },
      ],
    },
    {
      title: words('選一款午餐盒', '选一款午餐盒', 'Choose a lunch box'),
      required: true,
      answers: [
        { title: words('雞肉飯', '鸡肉饭', 'Chicken and rice'), price: 32, quantity: [1, 1, 3] },
        { title: words('素菜意粉', '素菜意大利面', 'Pasta with vegetables'), price: 28.5, quantity: [1, 1, 3] },
        { title: words('自備午餐', '自备午餐', 'We bring our own') },
      ],
    },
    {
      title: words('想訂購紀念品嗎？', '想订购纪念品吗？', 'Would you like a souvenir?'),
      several: true,
      answers: [
        { title: words('運動衣', '运动衣', 'Sports shirt'), price: 65, quantity: [1, 1, 4] },
        { title: words('獎牌', '奖牌', 'Medal'), price: 12.8, quantity: [1, 2, 10] },
      ],
    },
    {
      title: words('送給孩子的打氣說話', '送给孩子的打气说话', 'A cheer for your child, read out at the start'),
      kind: 'text',
      required: true,
    },
  ],
};

/**
 * Neither question lists answers, so each is given a single one, "Photo" and "Reply", and uploads
 * hang on the id of the first. A reply has to name the photo answer, because the question is
 * required, and send "mc_file" as its text. The second question may be skipped by sending just an
 * empty text field. Being neither required nor multiple, it gets null for its property, while the
 * first gets REQUIRED 'Y' and MULTI_ANS 'N'.
 */
export const familyPhoto: NoticeSeed = {
  title: words('「我的家」照片牆', '“我的家”照片墙', 'A photo wall: "My family"'),
  category: 'activity',
  daysAgo: 3,
  endsIn: 9,
  state: 'unsign',
  replyCanChange: true,
  body: words(
    `<p>各位家長：</p><p>本月主題是「我的家」。請選一至五張家庭照片，我們會印出來貼在課室的牆上，讓孩子介紹自己的家人。</p>`,
    `<p>各位家长：</p><p>本月主题是“我的家”。请选一至五张家庭照片，我们会印出来贴在课室的墙上，让孩子介绍自己的家人。</p>`,
    `<p>Dear parents,</p><p>This month we talk about families. Please choose one to five photos of yours: we print them for the classroom wall, and your child tells the others who is who.</p>`,
  ),
  questions: [
    { title: words('你們的家庭照片', '你们的家庭照片', 'Your family photos'), kind: 'file', required: true },
    { title: words('照片裡有誰？', '照片里有谁？', 'Who is in the photos?'), kind: 'text' },
  ],
};

/**
 * Without questions the form is empty: vote_status is 'N' and item is an empty list. More than one
 * attachment makes the detail record repeat the files under attach_file_name_list. The picture in
 * the body is also one of the attachments, so kite.jpg is reached in two ways, and renaming it
 * means changing the list and all three bodies.
 */
export const concert: NoticeSeed = {
  title: words('冬日音樂會：影片、歌曲和照片', '冬日音乐会：影片、歌曲和照片', 'Winter concert: film, song and photos'),
  category: 'activity',
  daysAgo: 8,
  state: 'unsign',
  attachments: ['balloons.mp4', 'song.mp3', 'kite.jpg', 'timetable.pdf', 'packing list.docx'],
  body: words(
    `<p>各位家長：</p><p>多謝你們蒞臨冬日音樂會！附件有當日的影片、歌曲和照片，歡迎下載留念。</p>
<p><img src="{school}/shelf/kite.jpg" alt="藍天上的風箏" width="600"></p>
<p>歌詞可在 <a href="https://songs.school.example/winter?class=all&page=1">學校歌集</a> 找到。</p>`,
    `<p>各位家长：</p><p>多谢你们莅临冬日音乐会！附件有当日的影片、歌曲和照片，欢迎下载留念。</p>
<p><img src="{school}/shelf/kite.jpg" alt="蓝天上的风筝" width="600"></p>
<p>歌词可在 <a href="https://songs.school.example/winter?class=all&page=1">学校歌集</a> 找到。</p>`,
    `<p>Dear parents,</p><p>Thank you for coming to our winter concert! You will find the film, the song and some photos attached, for you to keep.</p>
<p><img src="{school}/shelf/kite.jpg" alt="A kite in the blue sky" width="600"></p>
<p>The words stand in our <a href="https://songs.school.example/winter?class=all&page=1">song book</a>.</p>`,
  ),
};

/**
 * The value true brings in the two usual questions, where "Not this time" ends the form before the
 * free text. An endsIn of -16 after 30 days puts the deadline 14 days after publication. The visit
 * at {weekday+16} then falls two days later, if the body counts from the same day. At 30 days old
 * the notice is no longer marked as new, which needs fewer than 3.
 */
export const storyTime: NoticeSeed = {
  title: words('圖書館故事時間', '图书馆故事时间', 'Story time in the library'),
  category: 'activity',
  daysAgo: 30,
  endsIn: -16,
  questions: true,
  body: words(
    `<p>各位家長：</p><p>「故事姨姨」{weekday+16} 來到圖書館，為孩子講三個關於冬天的故事。座位有限，先到先得。</p>`,
    `<p>各位家长：</p><p>“故事姨姨”{weekday+16} 来到图书馆，为孩子讲三个关于冬天的故事。座位有限，先到先得。</p>`,
    `<p>Dear parents,</p><p>Our story lady comes to the library on {weekday+16} with three tales about winter. There are only a few seats: first come, first served.</p>`,
  ),
};
